using Zanpari.EventType;
using Zanpari.Framework;
using static Zanpari.Model.ServerApi;

namespace Zanpari.Model;

[UserDataSyncHandler(typeof(MsgArtifactUnlock))]
public sealed class ArtifactDataSyncHandler : UserDataSyncHandlerBase<MsgArtifactUnlock>
{
    protected override void Commit(List<MsgArtifactUnlock> msg_list) => Data<ArtifactComponent>().Sync(msg_list);
}

[UserDataSyncHandler(typeof(MsgHero))]
public sealed class HeroDataSyncHandler : UserDataSyncHandlerBase<MsgHero>
{
    protected override void Commit(List<MsgHero> msg_list) => Data<HeroComponent>().UpdateHero(msg_list);
}

[UserDataSyncHandler(typeof(MsgHeroSkins))]
public sealed class HeroSkinDataSyncHandler : UserDataSyncHandlerBase<MsgHeroSkins>
{
    protected override void Commit(List<MsgHeroSkins> msg_list)
    {
        foreach (var record in msg_list) Data<HeroComponent>().InitSkin(record, true);
        EventSystem.Instance.PublishSync(new UserHeroSkinChange());
    }
}

[UserDataSyncHandler(typeof(MsgUserTicket))]
public sealed class TicketDataSyncHandler : UserDataSyncHandlerBase<MsgUserTicket>
{
    protected override void Commit(List<MsgUserTicket> msg_list) => Data<TicketComponent>().Update(msg_list);
}

[UserDataSyncHandler(typeof(MsgUserActive))]
public sealed class UserActiveDataSyncHandler : UserDataSyncHandlerBase<MsgUserActive>
{
    protected override void Commit(List<MsgUserActive> msg_list) => msg_list.ForEach(Data<ActiveComponent>().Update);
}

[UserDataSyncHandler(typeof(MsgUserGoods))]
public sealed class UserBagDataSyncHandler : UserDataSyncHandlerBase<MsgUserGoods>
{
    protected override void Commit(List<MsgUserGoods> msg_list) => Data<BagComponent>().SyncBagItem(msg_list, true);
}

[UserDataSyncHandler(typeof(MsgUserExp))]
public sealed class UserExpDataSyncHandler : UserDataSyncHandlerBase<MsgUserExp>
{
    protected override void Commit(List<MsgUserExp> msg_list)
    {
        foreach (var record in msg_list) Data<UserComponent>().UpdateExp(record.exp, record.level);
    }
}

[UserDataSyncHandler(typeof(MsgUserFaceItem))]
public sealed class UserFaceDataSyncHandler : UserDataSyncHandlerBase<MsgUserFaceItem>
{
    protected override void Commit(List<MsgUserFaceItem> msg_list) => Data<UserFaceComponent>().UpdateFaceItemList(msg_list);
}

[UserDataSyncHandler(typeof(MsgUserFaceFrameItem))]
public sealed class UserFaceFrameDataSyncHandler : UserDataSyncHandlerBase<MsgUserFaceFrameItem>
{
    protected override void Commit(List<MsgUserFaceFrameItem> msg_list) => Data<UserFaceFrameComponent>().UpdateFrameItemList(msg_list);
}

[UserDataSyncHandler(typeof(MsgUserHatchEggItem))]
public sealed class UserHatchDataSyncHandler : UserDataSyncHandlerBase<MsgUserHatchEggItem>
{
    protected override void Commit(List<MsgUserHatchEggItem> msg_list)
    {
        foreach (var record in msg_list) Data<HatchComponent>().Add(record);
        EventSystem.Instance.PublishSync(new HatchCostScore());
    }
}

[UserDataSyncHandler(typeof(MsgUserHeroDebris))]
public sealed class UserHeroDebrisSyncHandler : UserDataSyncHandlerBase<MsgUserHeroDebris>
{
    protected override void Commit(List<MsgUserHeroDebris> msg_list)
    {
        foreach (var record in msg_list) Data<HeroDebrisComponent>().UpdateHeroDebris(record);
        // The screens count them on the cards of their heroes, the lacking ones too.
        var owned = msg_list.Select(static record => Data<HeroComponent>().GetHero(record.config_id)?.hid).OfType<string>().Distinct();
        EventSystem.Instance.PublishSync(new UserHeroChange(owned.ToDictionary(hid => hid, _ => HeroDataSyncType.Update)));
    }
}

[UserDataSyncHandler(typeof(MsgUserMoney))]
public sealed class UserMoneyDataSyncHandler : UserDataSyncHandlerBase<MsgUserMoney>
{
    protected override void Commit(List<MsgUserMoney> msg_list) => Data<MoneyComponent>().UpdateMoney(msg_list);
}

[UserDataSyncHandler(typeof(MsgOwnCondition))]
public sealed class UserOwnConditionDataSyncHandler : UserDataSyncHandlerBase<MsgOwnCondition>
{
    protected override void Commit(List<MsgOwnCondition> msg_list) => Data<UserOwnConditionComponent>().UpdateConditionList(msg_list);
}

[UserDataSyncHandler(typeof(MsgUserPower))]
public sealed class UserPowerDataSyncHandler : UserDataSyncHandlerBase<MsgUserPower>
{
    protected override void Commit(List<MsgUserPower> msg_list) => Data<PowerComponent>().Unpack(msg_list[^1]);
}

[UserDataSyncHandler(typeof(MsgSpriteBallItem))]
public sealed class UserSpriteBallDataSyncHandler : UserDataSyncHandlerBase<MsgSpriteBallItem>
{
    protected override void Commit(List<MsgSpriteBallItem> msg_list) => Data<SpriteBallComponent>().UpdateBallItemList(msg_list);
}

[UserDataSyncHandler(typeof(MsgTrainerSkinItem))]
public sealed class UserTrainerSkinDataSyncHandler : UserDataSyncHandlerBase<MsgTrainerSkinItem>
{
    protected override void Commit(List<MsgTrainerSkinItem> msg_list) => Data<TrainerSkinComponent>().UpdateSkinItemList(msg_list);
}
