namespace Tomoshibi;

/// <summary>How somebody stands before a quest: perhaps in another shape, in the light of an event, or not fit to lead.</summary>
/// <param name="Id">Whose picture is shown.</param>
readonly record struct QuestLook(string Id, bool HasSpecialEffect, bool IsUnfit)
{
    public static QuestLook Of(CharaVO chara, QuestVO? quest)
    {
        if (quest is null)
            return new(chara.chara_id, false, false);
        var id = battle_quest_chara_set_mast_Proxy.GetChangeCharaId(quest.chapter_id, quest.quest_id, chara.chara_id);
        return new(id,
            event_control_mast_Proxy.GetEventControlMastFromChapterId(quest.chapter_id) is { } running
                && event_special_effect_mast_Proxy.IsEventSpecialEffectMastExist(running.event_id, id),
            quest.IsLimitQuest() && chara.m_CharacterTypeIndex != quest.m_battle_quest_mast_VO!.limit_chara_type_group);
    }
}
