namespace Tomoshibi;

/// <summary>Quests: their lists, their battles and what those bring.</summary>
public static partial class QuestProxy
{
    public static readonly BaseProxy m_List = new();
    public static readonly BaseProxy m_Helper = new();
    public static readonly BaseProxy m_QuestRegister = new();
    public static readonly BaseProxy m_QuestStart = new();
    public static readonly BaseProxy m_ScenarioReadCall = new();
    public static readonly BaseProxy m_EventRewardListCall = new();
    public static readonly BaseProxy m_ArchiveCleardScenarioQuestListProxy = new();
    public static readonly BaseProxy m_TrialQuestStart = new();
    public static readonly BaseProxy m_TrialQuestRegister = new();
    public static readonly BaseProxy m_ContinuousBattleStatus = new();
    public static readonly BaseProxy m_ContinuousBattleResetStatus = new();

    /// <summary>The callback hears which level can be challenged, and what to say about what expires.</summary>
    public static void List(Action<int, string>? callback, Action? error_callbak)
    {
        var (level, sentence) = (0, "");
        m_List.Ask("QuestList", [], data => (level, sentence) = ListDeserialize(data), () => callback?.Invoke(level, sentence), error_callbak);
    }

    public static void Helper(Action? callback, Action? error_callbak) => m_Helper.Ask("QuestHelper", [], HelperListDeserialize, callback, error_callbak);

    /// <summary>The callback comes in either case; the call's status tells which.</summary>
    public static void QuestStart(bool a_UseExpBoost, string event_id, Action? a_CallBack, bool isPlayAgain) =>
        m_QuestStart.Ask("QuestStart", GetQuestStartParam(a_UseExpBoost, event_id, isPlayAgain), TakeStart, a_CallBack, a_CallBack);

    public static void QuestRegister() => m_QuestRegister.Ask("QuestResult", GetQuestRegisterParam(), TakeResult);

    /// <summary>A battle with a guest, to try them out.</summary>
    public static void TrialQuestStart(QuestVO questVO, string eventId, Action? successCallback, Action? errorCallback) =>
        m_TrialQuestStart.Ask("TrialQuestStart", new()
        {
            ["event_id"] = eventId,
            ["quest_id"] = $"{questVO.chapter_id}-{questVO.quest_id}",
            ["dificality"] = questVO.difficulty,
        }, TakeTrialStart, successCallback, errorCallback);

    public static void TrialQuestRegister() => m_TrialQuestRegister.Ask("TrialQuestResult", GetTrialQuestRegisterParam(), TakeTrialResult);

    public static void ScenarioReadCall(string _chapter_id, string _scenario_id, Action? _callback, Action? _error_callback) =>
        m_ScenarioReadCall.Ask("QuestScenarioRead", new() { ["chapter_id"] = _chapter_id, ["scenario_id"] = _scenario_id },
            static _ => { }, _callback, _error_callback);

    /// <summary>Some stories ask what is to become of somebody.</summary>
    public static void ScenarioAnswerCall(string chapterId, string scenarioId, int answer) =>
        m_ScenarioReadCall.Ask("QuestScenarioRead", new() { ["chapter_id"] = chapterId, ["scenario_id"] = scenarioId, ["answer"] = answer }, static _ => { });

    public static void EventRewardListCall(string event_id) =>
        m_EventRewardListCall.Ask("QuestEventRewardList", new() { ["event_id"] = event_id }, DeserializeEventRewardList);

    /// <summary>The stories that the player has seen. The callback runs before the call counts as finished.</summary>
    public static void ArchiveCleardScenarioQuestListCall(Action<List<ArchivePartVO>, List<ArchiveEventVO>>? successCallback) =>
        m_ArchiveCleardScenarioQuestListProxy.Ask("CleardScenarioQuestList", [], data => successCallback?.Invoke(
            NormalQuestDeserialize(DictionaryUtil.GetObjects(data, "main")), EventQuestDeserialize(DictionaryUtil.GetObjects(data, "event"))));

    public static void ContinuouslBattleStatus(string event_id) =>
        m_ContinuousBattleStatus.Ask("ContinuousBattleSortieHistory", new() { ["event_id"] = event_id },
            data => DeserializeContinuousBattleStatus(data, event_id));

    /// <summary>Frees everybody who holds a quest: in one chapter, or everywhere when the id is empty.</summary>
    public static void ContinuouslBattleResetStatus(string event_id, bool isAllReset, string chapter_id) =>
        m_ContinuousBattleResetStatus.Ask("ContinuousBattleResetStatus",
            new() { ["event_id"] = event_id, ["reset_all"] = isAllReset, ["chapter_id"] = chapter_id },
            data => DeserializeContinuousBattleResetStatus(data, event_id, chapter_id));
}
