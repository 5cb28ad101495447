/*
 * Passes the account records of one push on to the client's components, with one handler class per
 * record class. UserDataSyncProcHandler finds the classes by their attribute, queues the records
 * through Handle and, once the whole push is sorted, calls Commit on the handlers in ordinal order
 * of their class names, so renaming a class can move its turn. The base class skips empty batches,
 * so a batch here holds at least one record, in push order. It clears the list once Commit ends,
 * so a component that needs the list later must copy it.
 */
using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model;

[UserDataSyncHandler(typeof(MsgArtifactUnlock))]
public sealed class ArtifactDataSyncHandler : UserDataSyncHandlerBase<MsgArtifactUnlock>
{
    protected override void Commit(List<MsgArtifactUnlock> msg_list) => ArtifactComponent.Instance.Sync(msg_list);
}

/// <summary>
/// By name this commits before HeroSkinDataSyncHandler and UserHeroDebrisSyncHandler, so a hero
/// that comes in the same push is handed over before its skins and debris are.
/// </summary>
[UserDataSyncHandler(typeof(MsgHero))]
public sealed class HeroDataSyncHandler : UserDataSyncHandlerBase<MsgHero>
{
    protected override void Commit(List<MsgHero> msg_list) => HeroComponent.Instance.UpdateHero(msg_list);
}

[UserDataSyncHandler(typeof(MsgHeroSkins))]
public sealed class HeroSkinDataSyncHandler : UserDataSyncHandlerBase<MsgHeroSkins>
{
    protected override void Commit(List<MsgHeroSkins> msg_list)
    {
        foreach (var record in msg_list) HeroComponent.Instance.InitSkin(record, true);
        // Once, after the loop: listeners run when all skins of the push are in, not between two
        // of them. If a record throws, the event isn't sent and the rest of the batch is dropped.
        EventSystem.Instance.PublishSync(new UserHeroSkinChange());
    }
}

[UserDataSyncHandler(typeof(MsgUserTicket))]
public sealed class TicketDataSyncHandler : UserDataSyncHandlerBase<MsgUserTicket>
{
    protected override void Commit(List<MsgUserTicket> msg_list) => TicketComponent.Instance.Update(msg_list);
}

[UserDataSyncHandler(typeof(MsgUserActive))]
public sealed class UserActiveDataSyncHandler : UserDataSyncHandlerBase<MsgUserActive>
{
    protected override void Commit(List<MsgUserActive> msg_list) => msg_list.ForEach(ActiveComponent.Instance.Update);
}

[UserDataSyncHandler(typeof(MsgUserGoods))]
public sealed class UserBagDataSyncHandler : UserDataSyncHandlerBase<MsgUserGoods>
{
    protected override void Commit(List<MsgUserGoods> msg_list) => BagComponent.Instance.SyncBagItem(msg_list, true);
}

[UserDataSyncHandler(typeof(MsgUserExp))]
public sealed class UserExpDataSyncHandler : UserDataSyncHandlerBase<MsgUserExp>
{
    protected override void Commit(List<MsgUserExp> msg_list)
    {
        foreach (var record in msg_list) UserComponent.Instance.UpdateExp(record.exp, record.level);
    }
}

[UserDataSyncHandler(typeof(MsgUserFaceItem))]
public sealed class UserFaceDataSyncHandler : UserDataSyncHandlerBase<MsgUserFaceItem>
{
    protected override void Commit(List<MsgUserFaceItem> msg_list) => UserFaceComponent.Instance.UpdateFaceItemList(msg_list);
}

[UserDataSyncHandler(typeof(MsgUserFaceFrameItem))]
public sealed class UserFaceFrameDataSyncHandler : UserDataSyncHandlerBase<MsgUserFaceFrameItem>
{
    protected override void Commit(List<MsgUserFaceFrameItem> msg_list) => UserFaceFrameComponent.Instance.UpdateFrameItemList(msg_list);
}

[UserDataSyncHandler(typeof(MsgUserHatchEggItem))]
public sealed class UserHatchDataSyncHandler : UserDataSyncHandlerBase<MsgUserHatchEggItem>
{
    protected override void Commit(List<MsgUserHatchEggItem> msg_list)
    {
        foreach (var record in msg_list) HatchComponent.Instance.Add(record);
        EventSystem.Instance.PublishSync(new HatchCostScore());
    }
}

[UserDataSyncHandler(typeof(MsgUserHeroDebris))]
public sealed class UserHeroDebrisSyncHandler : UserDataSyncHandlerBase<MsgUserHeroDebris>
{
    protected override void Commit(List<MsgUserHeroDebris> msg_list)
    {
        foreach (var record in msg_list) HeroDebrisComponent.Instance.UpdateHeroDebris(record);
        // The screens count them on the cards of their heroes, the lacking ones too.
        var owned = msg_list.Select(static record => HeroComponent.Instance.GetHero(record.config_id)?.hid).OfType<string>().Distinct();
        // A record whose hero isn't owned yields null, which OfType drops, and Distinct keeps
        // ToDictionary from throwing on a repeated key. Records for heroes 5, 5 and 8, with only 5
        // owned, make one entry. With none owned the event still goes out, with an empty
        // dictionary.
        EventSystem.Instance.PublishSync(new UserHeroChange(owned.ToDictionary(hid => hid, _ => HeroDataSyncType.Update)));
    }
}

[UserDataSyncHandler(typeof(MsgUserMoney))]
public sealed class UserMoneyDataSyncHandler : UserDataSyncHandlerBase<MsgUserMoney>
{
    protected override void Commit(List<MsgUserMoney> msg_list) => MoneyComponent.Instance.UpdateMoney(msg_list);
}

[UserDataSyncHandler(typeof(MsgOwnCondition))]
public sealed class UserOwnConditionDataSyncHandler : UserDataSyncHandlerBase<MsgOwnCondition>
{
    protected override void Commit(List<MsgOwnCondition> msg_list) => UserOwnConditionComponent.Instance.UpdateConditionList(msg_list);
}

[UserDataSyncHandler(typeof(MsgUserPower))]
public sealed class UserPowerDataSyncHandler : UserDataSyncHandlerBase<MsgUserPower>
{
    /// <summary>
    /// Only the last record counts: of three in one push, the first two are ignored. The index
    /// can't miss, as the batch is never empty.
    /// </summary>
    protected override void Commit(List<MsgUserPower> msg_list) => PowerComponent.Instance.Unpack(msg_list[^1]);
}

[UserDataSyncHandler(typeof(MsgSpriteBallItem))]
public sealed class UserSpriteBallDataSyncHandler : UserDataSyncHandlerBase<MsgSpriteBallItem>
{
    protected override void Commit(List<MsgSpriteBallItem> msg_list) => SpriteBallComponent.Instance.UpdateBallItemList(msg_list);
}

[UserDataSyncHandler(typeof(MsgTrainerSkinItem))]
public sealed class UserTrainerSkinDataSyncHandler : UserDataSyncHandlerBase<MsgTrainerSkinItem>
{
    protected override void Commit(List<MsgTrainerSkinItem> msg_list) => TrainerSkinComponent.Instance.UpdateSkinItemList(msg_list);
}
