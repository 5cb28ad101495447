using Zanpari.Model;

namespace Zanpari.EventType;

/// <summary>Published before the new level is stored.</summary>
public readonly record struct UserLevelChange(long old_level, long level);

public readonly record struct UserExpChange(long exp, int level);

/// <summary>The server announces a level-up, for the reward window. The level itself comes with the experience.</summary>
public readonly record struct UserLevelUpgrade(MsgUserLevelUpgrade msg);

public readonly record struct UserNameChange(string name);
public readonly record struct UserHeadChange(string weixin_head);
public readonly record struct UserFaceFrameChange(int frame_id);

public readonly record struct UserFaceItemChange(int face_id);
public readonly record struct UserFaceItemListChange;
public readonly record struct UserFaceFrameItemChange(int frame_id);
public readonly record struct UserFaceFrameItemListChange;
public readonly record struct OwnConditionItemListChange;
