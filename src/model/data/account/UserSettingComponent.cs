using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>Switches of this device. The screens that change them also store them.</summary>
[SceneComponent(14)]
public sealed class UserSettingComponent : SceneComponent<UserSettingComponent>
{
    public bool open_shake;

    /// <summary>Battles show damage numbers.</summary>
    public bool open_hud;
}

public sealed class UserSettingComponentAwakeSystem : AwakeSystem<UserSettingComponent>
{
    protected override void Awake(UserSettingComponent self)
    {
        self.open_shake = LocalData.GetValue(LocalDataKey.Shake, true);
        self.open_hud = LocalData.GetValue(LocalDataKey.Hud, true);
    }
}
