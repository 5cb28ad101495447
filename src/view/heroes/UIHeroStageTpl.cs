/*
 * Shows the model of one hero form, plays a skill's motion on a tap and switches to the other
 * form. Show sets the labels and the scale at once and leaves the model to LoadModel, which waits
 * for a running load, replaces the model and binds its sprite player to the animator. The path of
 * the last load is kept, so showing the same form and skin again leaves the model alone. The
 * button calls Show itself before it tells on_change, so a listener needn't show the form again.
 */
using System.Numerics;
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>A hero, alive. A tap makes it show one of its skills, and a button switches between its two forms.</summary>
[UIAlias]
public sealed class UIHeroStageTpl : Entity
{
    [Ref, Click] public Empty4Raycast click_panel;
    [Ref, Click] public Button btn_change;
    [Ref] public Node obj_hero;
    [Ref] public Node obj_hero_scale_node;
    [Ref] public Text text_after;
    [Ref] public Text text_before;

    /// <summary>The form that is shown.</summary>
    public HeroConfig? config;
    public int skin_id;
    public AnimatorComponent animator_com;
    public GameObjectComponent hero_obj_com;

    /// <summary>Told the other form when the player has switched to it.</summary>
    public Func<HeroConfig, Task>? on_change;

    /// <summary>
    /// The prefab path last handed to a load, which LoadModel compares with the one it is asked
    /// for.
    /// </summary>
    internal string? model_path;
}

public static class UIHeroStageTplSystem
{
    public static Task Show(this UIHeroStageTpl self, HeroConfig form, int skin)
    {
        self.config = form;
        self.skin_id = skin;
        self.btn_change.Node.Active = form.OtherForm() != null;
        self.text_before.Node.Active = form.parent > 0;
        self.text_after.Node.Active = form.parent <= 0;
        self.obj_hero_scale_node.LocalScale = new Vector3(form.preview_scale);
        return self.ui.Latest("model", token => self.LoadModel(form.GetPrefabPath(skin), token));
    }

    /// <summary>
    /// Does nothing before a form is shown or for a hero with only one. Show sets config before it
    /// first waits, so the stage already holds the other form when on_change is called, though its
    /// model may still be loading. The skin number is carried over.
    /// </summary>
    public static Task OnClickbtn_change(this UIHeroStageTpl self) => self.config?.OtherForm() is { } other
        ? Task.WhenAll(self.Show(other, self.skin_id), self.on_change?.Invoke(other) ?? Task.CompletedTask)
        : Task.CompletedTask;

    public static void OnClickclick_panel(this UIHeroStageTpl self)
    {
        AudioComponent.Play(SoundType.click_btn);
        // Passive skills and groups that aren't found are left out. A motion that two skills share
        // is in the list twice, and with an empty list the hero plays Idle.
        List<MotionType> motions =
        [
            .. from id in self.config?.GetAllRandomSkillId() ?? []
               from skill in UnitSkillGroupConfigCategory.Instance.Get(id)?.flag_settings ?? []
               where !skill.is_passive
               select SkillConfigCategory.Instance.Get(skill.skill_config_id)!.motion,
        ];
        self.animator_com.Play(motions.Count > 0 ? RandomHelper.RandomArray(motions) : MotionType.Idle);
    }

    /// <summary>
    /// The token reaches only the wait for an earlier load; a load that has begun here runs to its
    /// end.
    /// </summary>
    private static async Task LoadModel(this UIHeroStageTpl self, string path, CancellationToken token)
    {
        var model = self.hero_obj_com;
        // Two loads at once would leave two models.
        while (model.is_loading) await Wait.NextFrame(token);
        if (path == self.model_path) return;
        self.model_path = path;
        // The animator is cleared before the old model goes, and bound again below once the new
        // one is there.
        self.animator_com.Clear();
        await (model.go == null
            ? model.SelfLoad(path, self.obj_hero, ResGroupType.UIHero)
            : model.ReInstantiate(path, self.obj_hero, ResGroupType.UIHero));
        if (model.go is not { } go) return;
        go.LocalPosition = Vector3.Zero;
        model.SetHeroEffectState(false);
        self.animator_com.UIBind(go.GetBelow<SpritePlayer>()!);
    }
}

public sealed partial class UIHeroStageTplLifeCycle : ATutorialLifeCycle<UIHeroStageTpl>
{
    public override Task AwakeAfterBinding(UIHeroStageTpl self)
    {
        self.animator_com = self.AddComponent<AnimatorComponent>();
        self.hero_obj_com = self.AddComponent<GameObjectComponent>();
        self.config = null;
        // Without a remembered path, the next LoadModel loads whatever it is asked for.
        self.model_path = null;
        self.on_change = null;
        return Task.CompletedTask;
    }
}
