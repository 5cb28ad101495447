namespace Zanpari.EventType;

public readonly record struct LoginPageShowForceUpgradeEvent(bool need_force_upgrade, string upgrade_url);

/// <summary>The player opens the user agreement, or the privacy terms.</summary>
public readonly record struct LoginPageShowAgreementEvent(bool Show_Agreement);

public readonly record struct AgeIndicationEventEvent(bool Is_Show);

public readonly record struct OnAfterDulmoLogin(string device_id);
public readonly record struct OnAfterU8Login(string device_id);

/// <summary>The account's id was set, if only to the same one or to none.</summary>
public readonly record struct UserUIDChanged(string? uid);

/// <summary>Every part of the account loads its data now. The login goes on when all have finished.</summary>
public readonly record struct OnLoginSuccess;
