/*
 * Shows a monster's picture and name from its config, and opens a window with details on a tap.
 * BeforeShow stores the monster's id, which the tap handler later passes on.
 */
using System.Numerics;
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>A monster's picture and name. It opens with the monster's id; a tap tells more.</summary>
[UIAlias]
public sealed class UIMonsterClickableTpl : Entity
{
    [Ref, Click] public Empty4Raycast detail_btn;
    [Ref] public Image monster_icon;
    [Ref] public Text monster_name;

    public int monster_id;
}

public static class UIMonsterClickableTplSystem
{
    public static Task OnClickdetail_btn(this UIMonsterClickableTpl self)
    {
        AudioComponent.Play(SoundType.click_btn);
        // Read at the tap rather than on opening, so the window gets the place where the button is
        // now.
        var point = self.detail_btn.Node.ScreenPoint().AsVector2();
        return UIComponent.Instance.Open<UIMonsterDescWindow>(new UIMonsterDescWindow.OpenParam(self.monster_id, point));
    }
}

public sealed partial class UIMonsterClickableTplLifeCycle : ATutorialLifeCycle<UIMonsterClickableTpl, OpenParamInt>
{
    public override Task BeforeShow(UIMonsterClickableTpl self, OpenParamInt param)
    {
        // The id has to exist in the config, as nothing here handles a missing row.
        var monster = MonsterConfigCategory.Instance.Get(param.value)!;
        self.monster_id = monster.id;
        self.monster_name.Value = monster.name;
        return self.monster_icon.ShowAsync(self, monster.avatar_path);
    }
}
