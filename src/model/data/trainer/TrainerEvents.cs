/*
 * Tells listeners what changed in the trainer's outfits, skills and balls, once the component has
 * stored it.
 */
namespace Zanpari.EventType;

public readonly record struct TrainerSkinItemChange(int skin_id);
public readonly record struct TrainerDressedSkillChange;

/// <summary>Another ball is worn now; 0 is none.</summary>
public readonly record struct SpriteBallDressChange(int ball_id);

public readonly record struct SpriteBallItemChange(int ball_id);
public readonly record struct SpriteBallItemListChange;
