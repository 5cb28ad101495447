using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The latest five lines of the battle's news, the newest at the bottom.</summary>
[UIAlias]
public sealed class UIBattleMessageTpl : Entity
{
    [Ref("Text_1")] public Text text_1;
    [Ref("Text_2")] public Text text_2;
    [Ref("Text_3")] public Text text_3;
    [Ref("Text_4")] public Text text_4;
    [Ref("Text_5")] public Text text_5;

    /// <summary>The lines from the top down. A message takes the top one and moves it to the bottom.</summary>
    public readonly Queue<Text> all_texts = [];
    public readonly Queue<string> messages = [];
    public bool has_start;
}

public static class UIBattleMessageTplSystem
{
    private const int LineMs = 500;

    public static void Show(this UIBattleMessageTpl self, string message)
    {
        // What a replay brings is no news.
        if (Playback.IsReloading) return;
        self.messages.Enqueue(message);
        if (!self.has_start) self.ui.Latest("drain", self._Show).ForgetLog(nameof(UIBattleMessageTpl));
    }

    /// <summary>Says in red, and in an alert, why something can't be done.</summary>
    internal static void Refuse(this UIBattleMessageTpl self, string reason)
    {
        self.Show($"<color=red>{reason}</color>");
        UIUtils.AutoAlert(reason);
    }

    private static async Task _Show(this UIBattleMessageTpl self, CancellationToken token)
    {
        AudioComponent.Play(SoundType.ingame_ui_pop_messege);
        self.has_start = true;
        try
        {
            while (self.messages.TryDequeue(out var message))
            {
                var current = self.all_texts.Dequeue();
                self.all_texts.Enqueue(current);
                current.Value = message;
                current.Color = Color.White;
                current.Node.MoveLast();
                current.Node.Get<Animator>()!.Play("New");
                self.all_texts.Peek().Color = Color.White.WithAlpha(0.5f);
                await Wait.Milliseconds(LineMs, token);
            }
        }
        finally
        {
            self.has_start = false;
        }
    }
}

public sealed partial class UIBattleMessageTplLifeCycle : ATutorialLifeCycle<UIBattleMessageTpl>
{
    public override Task BeforeShow(UIBattleMessageTpl self, IUIParam? param)
    {
        self.messages.Clear();
        self.all_texts.Clear();
        foreach (var line in new[] { self.text_1, self.text_2, self.text_3, self.text_4, self.text_5 })
        {
            line.Value = "";
            line.Node.MoveLast();
            self.all_texts.Enqueue(line);
        }
        return Task.CompletedTask;
    }
}
