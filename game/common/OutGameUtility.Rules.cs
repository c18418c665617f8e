namespace Tomoshibi;

public static partial class OutGameUtility
{
    // Orders for lists of accessories: what ties is ordered by time, the newest first.
    public static int SortAccessoryKind_GetTime(AccessoryVO a, AccessoryVO b) => b.get_time.CompareTo(a.get_time);
    public static int SortAccessoryKindID(AccessoryVO a, AccessoryVO b) => Or(a.accessory_uqid.CompareTo(b.accessory_uqid), a, b);
    public static int DescendingSortAccessoryKindID(AccessoryVO a, AccessoryVO b) => Or(b.accessory_uqid.CompareTo(a.accessory_uqid), a, b);
    public static int SortAccessoryKindPowerEquip(AccessoryVO a, AccessoryVO b) => Or(b.current_attack.CompareTo(a.current_attack), a, b);
    public static int SortAccessoryKindRarity(AccessoryVO a, AccessoryVO b) => Or(b.m_accessory_mast_VO!.rarity.CompareTo(a.m_accessory_mast_VO!.rarity), a, b);

    public static int SortAccessoryKindPower(AccessoryVO a, AccessoryVO b) =>
        b.current_power != a.current_power ? b.current_power.CompareTo(a.current_power) : SortAccessoryKindRarity(a, b);

    /// <summary>
    /// Attack with the viewed character's bonus. Compared in whole numbers: had differences below one counted as ties,
    /// three accessories could each come before the next in a circle.
    /// </summary>
    public static int SortAccessoryKindPowerEquipForAutoEquip(AccessoryVO a, AccessoryVO b) => Or(((int)EffectiveAttack(b)).CompareTo((int)EffectiveAttack(a)), a, b);

    static int Or(int order, AccessoryVO a, AccessoryVO b) => order != 0 ? order : SortAccessoryKind_GetTime(a, b);

    static float EffectiveAttack(AccessoryVO accessory) =>
        accessory.current_attack > 0 && accessory.element == SVO.on_view_chara.element
            ? accessory.current_attack * SVO.on_view_chara.GetAccessoryElementBonus(ParamType.Attack)
            : accessory.current_attack;

    /// <summary>The quest's name is followed by that of its difficulty.</summary>
    public static bool IsAddDifficultyName(string eventType, QuestVO quest)
    {
        if (SVO.m_DifficultyStrings is not { Length: > 0 } names)
            return false;
        if (names[0].IsNullOrNullStringOrEmpty())
            for (var i = 0; i < names.Length; i++)
                names[i] = text_mast_Proxy.Get_string($"QUEST_DIFFICULTY_{i + 1}");
        return (eventType is "S" or "T1" or "T2" or "T3" or "C" or "E3" or "E4" || eventType == "E1" && quest.IsFreeBossQuest())
            && quest.difficulty >= 1 && quest.difficulty <= names.Length;
    }

    public static bool IsClearedQuestWithADV(string chapterId, string questId, int partNo)
    {
        if (partNo > 0 && SVO.main_quests?.Find(part => part.part_no == partNo) is { } part
            && part.quests.Exists(static list => list.chapter_id == SVO.battle_quest?.chapter_id && list.IsClearedEvenOne()))
            return true;
        return SVO.event_chapters?.Exists(chapter => chapter.IsExistQuestListByChapterId(chapterId) && chapter.GetQuestListVOByChapterId(chapterId)!.IsClearedEvenOne()) == true;
    }

    public static bool IsEventHaveHelpDialog(string eventType) => eventType is not ("S" or "T3");
    public static bool IsEventCanBringHelper(string eventType) => eventType is not ("U" or "P" or "P2" or "G" or "E6");

    /// <summary>An event for players who come back is running.</summary>
    public static bool IsExistsReturningEvent() =>
        SVO.event_chapters.Exists(static chapter => event_control_mast_Proxy.GetEventControlMastFromEventId(chapter.event_id) is { sub_category: 3 });

    public static uint GetRecommendedForce(QuestVO quest, string eventType)
    {
        var row = quest.m_battle_quest_dificality_VO!;
        if (row.recommended_force_automated)
            return AutomatedForce(quest, eventType, (int)row.recommended_level);
        if (eventType != "E5" || row.limit_add_lv_clear_cnt != 0)
            return (uint)(row.recommended_force + row.add_round_recommended_force * quest.AddLvClearCnt);
        return Math.Min(game_const_mast_Proxy.Get_uint("LV_UP_EVENT_RECOMMENDED_FORCE_LIMIT"), (uint)(row.recommended_force + row.add_round_recommended_force * quest.clear_cnt));
    }

    static uint AutomatedForce(QuestVO quest, string eventType, int level)
    {
        var difficulty = quest.difficulty == 3 && !quest.IsFreeBossQuest() && eventType is "E1" or "E2" ? 2 : quest.difficulty;
        if (!recommended_force_mast_Proxy.mfIsLoadFinish())
            recommended_force_mast_Proxy.mfLoadAsync();
        var force = 0;
        foreach (var row in recommended_force_mast_Proxy.GetRecommendedForceMasterFromDificality(difficulty))
            force += (int)row.correction
                + (int)GrowthUtil.CalcParamByGrowthId((int)row.attack_default, (int)row.attack_max, row.attack_growth_id, level)
                + (int)GrowthUtil.CalcParamByGrowthId((int)row.defense_default, (int)row.defense_max, row.defense_growth_id, level)
                + (int)GrowthUtil.CalcParamByGrowthId((int)row.hp_default, (int)row.hp_max, row.hp_growth_id, level);
        return (uint)force;
    }

    public static void SaveCharaSortVOByMissionType(string type) => CharaProxy.SaveCharaSortVO(type switch
    {
        "E6" => SortableCharaListType.CONTINUAL_BATTLE_ROOM,
        "U" => SortableCharaListType.COOP,
        "P" => SortableCharaListType.PVP,
        "P2" => SortableCharaListType.PVP2,
        _ => SortableCharaListType.PARTY,
    });

    /// <summary>1 reserved, 2 fond, 3 devoted.</summary>
    public static int TrustStateOf(int trustLevel) =>
        trustLevel < OutGameConst.characterTrustStatusLike ? 1 : trustLevel < OutGameConst.characterTrustStatusLove ? 2 : 3;

    public static void ChangeOnViewCharaTrustState()
    {
        if (SVO.chara_list.GetCharaVOByCharaId(SVO.on_view_chara.chara_id) is not { } character)
            return;
        character.trust_state = TrustStateOf(character.trust_level);
        SVO.on_view_chara.trust_state = character.trust_state;
    }

    /// <summary>The guide wears the costume whose hours have come.</summary>
    public static void NaviCharaIdConfig(string charaId)
    {
        var costume = SVO.user_data.appearanceCharaVoList?.Find(entry => entry.chara_id == charaId
            && IsWithinHours(entry.occurrence_from, entry.occurrence_to, SVO.server_time) && !IsEndNaviCharaCostumeValidationTime(entry.validation_to));
        SVO.m_IsChangedNaviCharaCostume = costume is not null;
        SVO.on_view_chara.chara_id = costume?.e_mote_id ?? charaId;
    }

    /// <summary>After the one time of day, up to the other; also across midnight UTC, which is nine in the morning here.</summary>
    public static bool IsWithinHours(long from, long to, long now)
    {
        var (start, end, time) = (SecondOfDay(from), SecondOfDay(to), SecondOfDay(now));
        return start <= end ? start < time && time <= end : start < time || time <= end;
    }

    public static bool IsTooTimeNaviCharaCostumeoccurrenceTime(long time) => SecondOfDay(time) < SecondOfDay(SVO.server_time);
    public static bool IsEndNaviCharaCostumeValidationTime(long time) => TimeUtil.GetRemainTimeFromNowTime(time).TotalMinutes < 0;

    static int SecondOfDay(long unixTime) => (int)TimeUtil.UnixTimeToDateTime(unixTime).TimeOfDay.TotalSeconds;

    public static bool IsPlayNaveCharaSleepAnimetion() => Dice.Value <= OutGameConst.NaviCharaSleepAnimePlayProbability;
    public static float GetNaviCharaLeaveAnimationPlayTime(bool sleep) => sleep ? OutGameConst.CostumeSleepAnimePlayTime : OutGameConst.LeaveAnimPlayTime;
}
