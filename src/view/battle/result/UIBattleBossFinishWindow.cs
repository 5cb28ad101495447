using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>Says that the battle was lost to a boss who outlived his time. It is opened with his id.</summary>
[UIAlias]
public sealed class UIBattleBossFinishWindow : Entity
{
    [Ref("Boss_Icon")] public Image boss_icon;
}

public sealed partial class UIBattleBossFinishWindowLifeCycle : ATutorialLifeCycle<UIBattleBossFinishWindow, OpenParamInt>
{
    public override Task BeforeShow(UIBattleBossFinishWindow self, OpenParamInt param) =>
        MonsterConfigCategory.Instance.Get(param.value) is { } boss ? self.boss_icon.ShowAsync(self, boss.avatar_path) : Task.CompletedTask;
}
