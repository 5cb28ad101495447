namespace Zanpari.Model;

// TODO(ArtifactComponent): ArtifactDataSyncHandler for MsgArtifactUnlock: Data<ArtifactComponent>().UpdateArtifact(msg_list);

// TODO(HeroComponent): HeroDataSyncHandler for MsgHero: Data<HeroComponent>().UpdateHero(msg_list);

// TODO(HeroComponent): HeroSkinDataSyncHandler for MsgHeroSkins: Data<HeroComponent>().InitSkin(record, true);

// TODO(TicketComponent): TicketDataSyncHandler for MsgUserTicket: Data<TicketComponent>().Update(msg_list);

// TODO(ActiveComponent): UserActiveDataSyncHandler for MsgUserActive: Data<ActiveComponent>().Update(record);

// TODO(BagComponent): UserBagDataSyncHandler for MsgUserGoods: Data<BagComponent>().SyncBagItem(msg_list, true);

// TODO(UserComponent): UserExpDataSyncHandler for MsgUserExp: Data<UserComponent>().UpdateExp(record.exp, record.level);

// TODO(UserFaceComponent): UserFaceDataSyncHandler for MsgUserFaceItem: Data<UserFaceComponent>().UpdateFaceItemList(msg_list);

// TODO(UserFaceFrameComponent): UserFaceFrameDataSyncHandler for MsgUserFaceFrameItem: Data<UserFaceFrameComponent>().UpdateFrameItemList(msg_list);

// TODO(HatchComponent): UserHatchDataSyncHandler for MsgUserHatchEggItem: Data<HatchComponent>().Add(record);

// TODO(HeroDebrisComponent): UserHeroDebrisSyncHandler for MsgUserHeroDebris: Data<HeroDebrisComponent>().UpdateHeroDebris(record);

// TODO(MoneyComponent): UserMoneyDataSyncHandler for MsgUserMoney: Data<MoneyComponent>().UpdateMoney(msg_list);

// TODO(UserOwnConditionComponent): UserOwnConditionDataSyncHandler for MsgOwnCondition: Data<UserOwnConditionComponent>().UpdateConditionList(msg_list);

// TODO(PowerComponent): UserPowerDataSyncHandler for MsgUserPower: Data<PowerComponent>().Unpack(msg_list[^1]);

// TODO(SpriteBallComponent): UserSpriteBallDataSyncHandler for MsgSpriteBallItem: Data<SpriteBallComponent>().UpdateBallItemList(msg_list);

// TODO(TrainerSkinComponent): UserTrainerSkinDataSyncHandler for MsgTrainerSkinItem: Data<TrainerSkinComponent>().UpdateSkinItemList(msg_list);
