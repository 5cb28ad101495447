/*
 * Fills a player's showcase from a MsgProvideData: battle records as plain text, then heroes and
 * artifacts as lists of templates. Show is the entry point and works from its argument alone, so
 * it serves any player's data. The message may lack any of its three parts, and each part has its
 * own fallback.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>What a player has to show, on his card and in his settings: his records, and his best heroes and artifacts.</summary>
[UIAlias]
public sealed class UIPlayerRecordTpl : Entity
{
    [Ref] public Text text_normal_pass;
    [Ref] public Text text_normal_wave;
    [Ref] public Text text_normal_points;
    [Ref] public Text text_hard_pass;
    [Ref] public Text text_hard_wave;
    [Ref] public Text text_hard_points;
    [Ref("Panel_hero")] public Node panel_hero;
    [Ref("Panel_artifact")] public Node panel_artifact;
    [Ref] public Node no_hero;
    [Ref] public Node no_artifact;
}

public static class UIPlayerRecordTplSystem
{
    public static Task Show(this UIPlayerRecordTpl self, MsgProvideData data)
    {
        // A missing battle record becomes a fresh one, so the six texts show its initial values
        // and not those of an earlier player.
        self._UpdateBattleRecord(data.battle_record_data ?? new());
        // The two lists fill side by side; the task ends when both are done.
        return Task.WhenAll(self._UpdateHeroData(data.hero_data), self._UpdateArtifactData(data.artifact_data));
    }

    private static void _UpdateBattleRecord(this UIPlayerRecordTpl self, MsgCheckUserBattleRecord record)
    {
        self.text_normal_pass.Value = $"{record.pass_normal_battle}";
        self.text_hard_pass.Value = $"{record.pass_hard_battle}";
        self.text_normal_wave.Value = $"{record.normal_max_wave}";
        self.text_hard_wave.Value = $"{record.hard_max_wave}";
        self.text_normal_points.Value = $"{record.normal_best_record}";
        self.text_hard_points.Value = $"{record.hard_best_record}";
    }

    private static Task _UpdateHeroData(this UIPlayerRecordTpl self, MsgCheckUserHero? shown)
    {
        // A missing message and a missing list both become an empty list, which turns on the
        // no_hero node and leaves no hero templates to build.
        var heroes = shown?.best_hero_list ?? [];
        self.no_hero.Active = heroes.Count == 0;
        return self.ui.ReplaceTpls<UIHeroViewItemTpl>(
            self.panel_hero, heroes.Select(hero => new UIHeroViewItemTpl.OpenParam(hero)), "hero");
    }

    private static Task _UpdateArtifactData(this UIPlayerRecordTpl self, MsgCheckUserArtifact? shown)
    {
        // The same fallback as for heroes: null at either level means no artifacts, and the
        // no_artifact node appears.
        var artifacts = shown?.best_artifact_list ?? [];
        self.no_artifact.Active = artifacts.Count == 0;
        return self.ui.ReplaceTpls<UIArtifactViewitemTpl>(
            self.panel_artifact, artifacts.Select(artifact => new UIArtifactViewitemTpl.OpenParam(artifact)), "artifact");
    }
}
