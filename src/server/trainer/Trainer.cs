/*
 * Keeps the trainer's talents, which are activated strictly in order, and the skills in his slots.
 * Each change checks the request first, then writes to the stored Trainer and answers with the
 * whole new state. Skills depend on the wardrobe: a skill leads to the outfit that carries it, and
 * that outfit must be activated.
 */
using static Zanpari.Model.ServerCommon;

namespace Zanpari.Server;

/// <summary>The trainer's talents and skill slots.</summary>
[Section("trainer")]
public sealed class Trainer
{
    /// <summary>The highest talent that is activated; all below it are too.</summary>
    public int talent;

    /// <summary>By slot; 0 is an empty one.</summary>
    public int[] skills = new int[TrainerSkillComponent.UNLOCK_POS_COUNT];

    [Endpoint(SERVER_API_TRAINER_GET)]
    public static MsgTrainerTalent Talents(Player player) => new() { activated_max_talent = player.Get<Trainer>().talent };

    [Endpoint(SERVER_API_TRAINER_TALENT_ACTIVATE)]
    public static MsgTrainerTalent Activate(Player player, int id)
    {
        var row = TalentConfigCategory.Instance.Get(id) ?? throw Refuse.Invalid();
        var trainer = player.Get<Trainer>();
        // With talent 4 reached, only 5 is accepted, so one number is enough to tell all that are
        // activated, and a repeated request is refused before it pays.
        if (id != trainer.talent + 1) throw Refuse.Because();
        player.Pay(row.activate_consume);
        trainer.talent = id;
        player.Report(MissionConditionType.UpgradeTalent);
        return Talents(player);
    }

    [Endpoint(SERVER_API_TRAINER_SKILL_GET_ALL)]
    public static MsgTrainerSkill Skills(Player player) => new() { skill_list = [.. player.Get<Trainer>().skills] };

    /// <summary>Puts the skill of an activated outfit into the first empty slot.</summary>
    [Endpoint(SERVER_API_TRAINER_SKILL_DRESS)]
    public static MsgTrainerSkill DressSkill(Player player, int skill_id)
    {
        // Refuses a skill that no outfit has, and one whose outfit has no star.
        Wearables.Activated(player.Get<TrainerSkinWardrobe>(), OutfitOf(skill_id));
        var skills = player.Get<Trainer>().skills;
        // A skill that is already in a slot stays there and the request succeeds. Otherwise slots
        // of 12, 0 and 15 take 18 in the middle.
        if (!skills.Contains(skill_id))
            skills[Array.IndexOf(skills, 0) is >= 0 and var empty ? empty : throw Refuse.Because("server/skill_slots_full")] = skill_id;
        return Skills(player);
    }

    [Endpoint(SERVER_API_TRAINER_SKILL_UNDRESS)]
    public static MsgTrainerSkill UndressSkill(Player player, int skill_id)
    {
        // Called only for its refusal of unknown skills; this also keeps any id without an outfit
        // from reaching the slots.
        OutfitOf(skill_id);
        // Works on the stored array itself; a skill that isn't in a slot changes nothing.
        player.Get<Trainer>().skills.AsSpan().Replace(skill_id, 0);
        return Skills(player);
    }

    private static int OutfitOf(int skill_id) =>
        TrainerSkinConfigCategory.Instance.GetSkinConfigBySkill(skill_id)?.skin_id ?? throw Refuse.Invalid();
}
