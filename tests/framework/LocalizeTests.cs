/*
 * Checks how keys become texts and how a change of language reaches what is on screen. Add builds
 * a LocalizeComponent with two ways to get texts: one creates them at once, the other waits for a
 * task in _loads that the test completes or fails by hand. That lets a test look at the state
 * while a load is under way. After completing a load it calls Frame, which lets the waiting switch
 * go on.
 */
using Xunit;
using Zanpari.Engine;

namespace Zanpari.Framework.Tests;

public sealed class LocalizeTests : World
{
    /// <summary>
    /// One open load for each language type. A source can be completed only once, so a second load
    /// of the same language needs a new one.
    /// </summary>
    private readonly Dictionary<Type, TaskCompletionSource<ALocalizeCategory>> _loads = new()
    {
        [typeof(ChineseTexts)] = new(),
        [typeof(EnglishTexts)] = new(),
    };

    /// <summary>
    /// Each sprite bears the name it was asked for, so a test can read from an image which name was
    /// looked up.
    /// </summary>
    public LocalizeTests() => UseAssets(static name => new Sprite(name, new Texture(1, 1), default, default));

    [Fact]
    public void A_key_becomes_its_text_and_stands_for_itself_without_one()
    {
        var texts = Add(SystemLanguage.English);
        // The appended "hit" doesn't replace the language's own "Hit!"; only keys that are new
        // come in.
        texts.AppendKey(new Dictionary<string, LocalizeRow>
        {
            ["hit"] = new("hit", "other"),
            ["empty"] = new("empty", ""),
            ["count"] = new("count", "{0} for {1}"),
        });
        Assert.Equal("Hit!", texts.GetText("hit"));
        Assert.Equal(("empty", "none", "", null),
            (texts.GetText("empty"), texts.GetText("none"), texts.GetText(""), texts.GetText(((string?)null)!)));
        // Text arguments are looked up as keys too, so "hit" becomes "Hit!", while the number
        // stays.
        Assert.Equal("3 for Hit!", texts.GetTextFormat("count", 3, "hit"));
        // A format that is no known key comes back as it is, with its placeholder unfilled.
        Assert.Equal("{0} of none", texts.GetTextFormat("{0} of none", "hit"));
    }

    [Fact]
    public void A_language_without_texts_gets_the_default_one()
    {
        var texts = Add(SystemLanguage.Unknown);
        Assert.Equal(SystemLanguage.English, texts.actual_language);
        Assert.Equal(["English", "简体中文"], texts.GetSupportedLanguages().Select(language => language.display_name).Order());

        // Here the default language has no texts either, which is logged as an error.
        Add(SystemLanguage.Unknown, SystemLanguage.Unknown);
        Assert.Contains("[Localize] Unknown is not supported!", Assert.Single(Logged.Errors));
    }

    [Fact]
    public void What_shows_a_text_follows_the_language()
    {
        var texts = Add(SystemLanguage.English);
        var shown = new TranslateText("hit");
        // The text of "logo" is the name of a picture: "far" in English, "table" in Chinese.
        var image = UIFiles.Read("Logo", """<Template><Image><Localize key="logo"/></Image></Template>""").Copy().GetBelow<Image>()!;
        Assert.Equal("far", image.Sprite?.Name);
        Assert.Equal("Hit!", shown.text);
        Assert.True(texts.SwitchLanguage(SystemLanguage.English).IsCompleted);

        var change = texts.SwitchLanguage(SystemLanguage.ChineseSimplified);
        // The old text stays until the new language is loaded.
        Assert.Equal("Hit!", shown.text);
        _loads[typeof(ChineseTexts)].SetResult(new ChineseTexts());
        Frame();
        Assert.True(change.IsCompletedSuccessfully);
        Assert.Equal(("命中", "table"), (shown.text, image.Sprite?.Name));
    }

    [Fact]
    public void The_last_choice_of_a_language_counts()
    {
        var texts = Add(SystemLanguage.English);
        var overtaken = texts.SwitchLanguage(SystemLanguage.ChineseSimplified);
        Assert.True(texts.SwitchLanguage(SystemLanguage.English).IsCompleted);
        _loads[typeof(ChineseTexts)].SetResult(new ChineseTexts());
        Frame();
        // The overtaken switch ends without an error, but its late texts must not replace the
        // later choice.
        Assert.True(overtaken.IsCompletedSuccessfully);
        Assert.Equal((SystemLanguage.English, "Hit!"), (texts.actual_language, texts.GetText("hit")));
    }

    [Fact]
    public void A_failed_choice_can_be_made_again()
    {
        var texts = Add(SystemLanguage.English);
        var failed = texts.SwitchLanguage(SystemLanguage.ChineseSimplified);
        _loads[typeof(ChineseTexts)].SetException(new IOException());
        Frame();
        Assert.True(failed.IsFaulted);
        Assert.Equal("Hit!", texts.GetText("hit"));

        // With a new source the second choice succeeds only if it asks for the texts again and
        // doesn't keep the failed load.
        _loads[typeof(ChineseTexts)] = new();
        _ = texts.SwitchLanguage(SystemLanguage.ChineseSimplified);
        _loads[typeof(ChineseTexts)].SetResult(new ChineseTexts());
        Frame();
        Assert.Equal("命中", texts.GetText("hit"));
    }

    /// <summary>
    /// Each call makes a Probe of its own to carry the component, so one test can add two.
    /// </summary>
    private LocalizeComponent Add(SystemLanguage language, SystemLanguage other = SystemLanguage.English) =>
        Game.Scene.AddChild<Probe>().AddComponent<LocalizeComponent, LocalizeComponentConfig>(new LocalizeComponentConfig(
            language, other, (type, _) => _loads[type].Task, type => (ALocalizeCategory)Activator.CreateInstance(type)!));
}

/// <summary>
/// The attribute ties the class to its language and gives the display name listed by
/// GetSupportedLanguages. ChineseTexts has the same keys, so a switch changes each of them.
/// </summary>
[LocalizeConfig(SystemLanguage.English, "English")]
public sealed class EnglishTexts : ALocalizeCategory
{
    public EnglishTexts()
    {
        Add("hit", new LocalizeRow("hit", "Hit!"));
        Add("logo", new LocalizeRow("logo", "far"));
    }
}

[LocalizeConfig(SystemLanguage.ChineseSimplified, "简体中文")]
public sealed class ChineseTexts : ALocalizeCategory
{
    public ChineseTexts()
    {
        Add("hit", new LocalizeRow("hit", "命中"));
        Add("logo", new LocalizeRow("logo", "table"));
    }
}
