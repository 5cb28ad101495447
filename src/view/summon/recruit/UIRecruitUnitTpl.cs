using System.Numerics;
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>One reward of a recruit on its way to the castle: a hero, or a courier who carries anything else.</summary>
[UIAlias]
public sealed class UIRecruitUnitTpl : Entity
{
    /// <summary>World units a second.</summary>
    public const float fly_speed = 8;

    [Ref("Obj_debris")] public Image obj_debris;
    [Ref("Obj_RewarRoot")] public Image obj_rewarroot;
    [Ref("Obj_RewarRoot_debris")] public Node obj_rewarroot_debris;
    [Ref("Obj_UnitRoot")] public Node obj_unitroot;
    [Ref("Txt_Count")] public Text txt_count;

    public AnimatorComponent animtor_com;
    public GameObjectComponent obj_com;
    public OpenParam param;

    /// <param name="is_fake">The trap catches it.</param>
    /// <param name="end_pos">Where its walk ends, in the world.</param>
    /// <param name="scale_pos">Where it vanishes if it gets through.</param>
    public sealed record OpenParam(
        int reward_id, bool is_fake, Vector3 end_pos, Vector3 scale_pos, Func<UIRecruitUnitTpl, Task> move_complete_action,
        RecruitType type) : IUIParam;
}

public static class UIRecruitUnitTplSystem
{
    private const double LiftSeconds = 0.6;

    /// <summary>A spring, a bat and a flying saucer. Each starts to strike so many seconds before its victim is there.</summary>
    private static readonly (SoundType Sound, double Lead)[] Traps =
    [
        (SoundType.outgame_recruit_spring, 0), (SoundType.outgame_recruit_baseball, 0.2), (SoundType.outgame_recruit_spacecraft, 0.12),
    ];

    /// <summary>A copy of what the unit brings; null if the tables don't know it.</summary>
    public static ThingParam? Reward(this UIRecruitUnitTpl self) =>
        RewardPoolConfigCategory.Instance.Get(self.param.reward_id)?.reward[0] is { } reward
            ? reward.Clone(reward.GetCount() * (self.param.type == RecruitType.Ten ? 10 : 1))
            : null;

    public static void Reset(this UIRecruitUnitTpl self)
    {
        var node = self.ui.gameobject;
        Tweens.Kill(node);
        node.SetAnchors(new Vector2(0.5f), new Vector2(0.5f));
        node.LocalPosition = Vector3.Zero;
        node.LocalRotation = Quaternion.Identity;
        node.LocalScale = Vector3.One;
        self.HideLoad();
    }

    public static async Task UpdateView(this UIRecruitUnitTpl self)
    {
        if (self.Reward() is not { } reward) return;
        if (reward is ThingHeroParam)
        {
            if (HeroConfigCategory.Instance.Get(reward.GetThingId()) is not { } hero) return;
            await self.LoadModel(hero.GetPrefabPath(HeroComponent.Instance.GetHeroSkin(hero.id)), hero.recruit_scale);
            return;
        }

        var is_debris = reward.thing_type == ThingType.HeroDebris;
        self.obj_rewarroot.Node.Active = !is_debris;
        self.obj_rewarroot_debris.Active = is_debris;
        self.txt_count.Node.Active = true;
        self.txt_count.Value = $"x{reward.GetCount()}";
        (is_debris ? self.obj_debris : self.obj_rewarroot).Show(self, reward.GetIcon());
        await self.LoadModel(
            ResourcePathConfigCategory.Single.recruit_thing_reward_hero, GlobalConfigCategory.Single.recruit_common_unit_scale);
    }

    /// <summary>Walks, and tells the page when it has arrived or been caught. A unit that is hidden on the way tells nobody.</summary>
    /// <param name="des_point">Where the trap throws its victims; null for the one that lifts them.</param>
    public static Task MoveAnim(this UIRecruitUnitTpl self, int move_index, int trap_index, Animator trap, Node? des_point) =>
        self.ui.Latest(nameof(MoveAnim), async token =>
        {
            var node = self.ui.gameobject;
            var param = self.param;
            var settings = GlobalConfigCategory.Single;
            await Wait.Frames(2, token);
            await Wait.Seconds(move_index * settings.recruit_spawn_unit_time, token);
            var anim_time = Math.Abs(node.Position.X - param.end_pos.X) / settings.recruit_unit_speed;
            var walk = node.MoveXTo(param.end_pos.X, anim_time).Eased(Ease.Linear).With(token);
            if (param.is_fake)
            {
                var (sound, lead) = Traps[trap_index];
                await Wait.Seconds(Math.Max(0, anim_time - lead), token);
                trap.Play(UIRecruitPage.hit_anim);
                if (lead > 0) await Wait.Seconds(lead, token);
                walk.Kill(complete: true);
                AudioComponent.Play(sound);
                self.animtor_com.Play(MotionType.Idle);
                if (des_point == null) await self.Lift(trap.Node.Child(0), token);
                else self.Fly(des_point.Position);
            }
            else
            {
                walk.Then(self.Shrink);
                await Wait.Seconds(anim_time + 0.1, token);
            }
            self.HideLoad();
            await param.move_complete_action(self);
        });

    /// <summary>A masked model doesn't show while it waits in the spawn area.</summary>
    public static void SetMaskState(this UIRecruitUnitTpl self, bool mask)
    {
        foreach (var sprite in self.obj_com.go?.GetAllBelow<SpriteRenderer>() ?? [])
            sprite.MaskInteraction = mask ? SpriteMaskInteraction.VisibleOutsideMask : SpriteMaskInteraction.None;
    }

    private static void Shrink(this UIRecruitUnitTpl self)
    {
        self.HideLoad();
        self.ui.gameobject.ScaleTo(0, 0.75).Eased(Ease.OutQuart);
        self.ui.gameobject.MoveTo(self.param.scale_pos, 1.5).Eased(Ease.OutQuart);
    }

    private static void Fly(this UIRecruitUnitTpl self, Vector3 destination)
    {
        var node = self.ui.gameobject;
        node.MoveTo(destination, Vector3.Distance(node.Position, destination) / UIRecruitUnitTpl.fly_speed);
        node.TurnAtSpeed(new Vector3(0, 0, 180), 1200).Eased(Ease.Linear).Loop(onwards: true);
    }

    /// <summary>Up the beam, and gone at its top.</summary>
    private static Task Lift(this UIRecruitUnitTpl self, Node beam, CancellationToken token)
    {
        self.ui.gameobject.MoveTo(beam.ToWorld(new Vector3(0, beam.Rect.Max.Y, 0)), LiftSeconds).Eased(Ease.InOutQuad);
        self.ui.gameobject.ScaleTo(0, LiftSeconds).Eased(Ease.InQuad);
        return Wait.Seconds(LiftSeconds, token);
    }

    private static void HideLoad(this UIRecruitUnitTpl self) =>
        self.obj_rewarroot.Node.Active = self.obj_rewarroot_debris.Active = self.txt_count.Node.Active = false;

    private static async Task LoadModel(this UIRecruitUnitTpl self, string path, float scale)
    {
        // Models count in world units and look to the left.
        self.obj_unitroot.LocalScale = new Vector3(-100, 100, 100) * scale;
        var model = self.obj_com;
        await (model.go == null
            ? model.SelfLoad(path, self.obj_unitroot, ResGroupType.UIHero)
            : model.ReInstantiate(path, self.obj_unitroot, ResGroupType.UIHero));
        if (model.go is not { } go) return;
        model.SetHeroEffectState(false);
        self.SetMaskState(true);
        go.LocalPosition = Vector3.Zero;
        self.animtor_com.UIBind(go.GetBelow<SpritePlayer>()!);
        self.animtor_com.Play(MotionType.Walk);
    }
}

public sealed partial class UIRecruitUnitTplLifeCycle : ATutorialLifeCycle<UIRecruitUnitTpl, UIRecruitUnitTpl.OpenParam>
{
    public override Task AwakeAfterBinding(UIRecruitUnitTpl self)
    {
        self.animtor_com = self.AddComponent<AnimatorComponent>();
        self.obj_com = self.AddComponent<GameObjectComponent>();
        return Task.CompletedTask;
    }

    public override Task BeforeShow(UIRecruitUnitTpl self, UIRecruitUnitTpl.OpenParam param)
    {
        self.param = param;
        self.Reset();
        return Task.CompletedTask;
    }

    public override Task AfterShow(UIRecruitUnitTpl self, UIRecruitUnitTpl.OpenParam param) => self.UpdateView();

    public override Task AfterHide(UIRecruitUnitTpl self)
    {
        Tweens.Kill(self.ui.gameobject);
        // The model goes back to a pool that other screens draw from.
        self.SetMaskState(false);
        if (self.obj_com.go != null) self.obj_com.SetHeroEffectState(true);
        return Task.CompletedTask;
    }
}
