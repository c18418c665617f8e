/*
 * Fills one row of the drop list from a quest or a request and wires its button. The two
 * UpdateContent overloads write the same three texts and the same button, so each must set all of
 * them, or a row filled before would keep old content. For a quest, the button runs
 * TransitionQuestPageCallback, which uses the ids stored by UpdateContent; for a request it runs
 * the given callback directly.
 */
namespace Tomoshibi;

/// <summary>One place where an item can be had, with the way there.</summary>
public sealed class DropLocationListContentCtrl : Component
{
    /// <summary>Where the first line lies, from the upper edge: above another, and alone in the middle.</summary>
    const float FirstLine = -26f, OnlyLine = -48f;

    [Wired] Text m_TypeText = null!, m_TitleText = null!, m_NameText = null!;
    [Wired] ButtonCtrl m_TransitionButton = null!;

    Action? m_GoToQuestPageCallback;
    string chapterId = "", chapterType = "", questId = "", eventId = "";
    int difficulty;

    public void UpdateContent(DropLocationListToQuestVO location, Action? goToQuestPageCallback,
        string buttonName, string normalQuestName, string difficultyName)
    {
        // A chapter that belongs to no event is a normal one: its event id stays empty and its
        // type text falls back to normalQuestName.
        var happening = event_control_mast_Proxy.GetEventControlMastFromChapterId(location.chapter_id);
        (chapterId, questId, difficulty) = (location.chapter_id, location.quest_id, location.dificality);
        (eventId, chapterType) = happening is null ? ("", OutGameConst.CHAPTER_TYPE_NORMAL) : (happening.event_id, OutGameConst.CHAPTER_TYPE_SPECIAL);
        // Quests of these event types are listed without the name of a difficulty.
        if (happening?.event_type is OutGameConst.EVENT_TYPE_COOP or OutGameConst.EVENT_TYPE_LEVELUP_EVENT
            or OutGameConst.EVENT_TYPE_CONTINUAL_BATTLE_ROOM_EVENT)
            difficultyName = "";
        m_TypeText.Value = happening?.event_name ?? normalQuestName;
        var chapter = battle_chapter_mast_Proxy.Get_battle_chapter_VO_From_id(chapterId)?.chapter_name ?? "";
        // An event of one chapter mostly shares its name.
        m_TitleText.Value = chapter == m_TypeText.Value ? "" : chapter;
        m_NameText.Value = $"{battle_quest_mast_Proxy.Get_battle_quest_VO_From_id(chapterId, questId)?.quest_name} {difficultyName}";
        PlaceFirstLine(FirstLine);
        // Kept for later rather than given to the button, since the choice has to be saved before
        // the page opens.
        m_GoToQuestPageCallback = goToQuestPageCallback;
        m_TransitionButton.SetOnPointerClickCallback(TransitionQuestPageCallback, buttonName);
    }

    public void UpdateContent(DropLocationListToRequestVO location, Action? goToRequestPageCallback, string buttonName)
    {
        m_TypeText.Value = request_type_mast_Proxy.Get_request_type_mast_VO(location.request_type_id)?.request_type_name ?? "";
        m_TitleText.Value = request_mast_Proxy.Get_request_mast_VO(location.request_type_id, location.request_id)?.request_name ?? "";
        m_NameText.Value = "";
        PlaceFirstLine(OnlyLine);
        m_TransitionButton.SetOnPointerClickCallback(goToRequestPageCallback, buttonName);
    }

    /// <summary>
    /// Type and title get the same height and keep their own X; a request has no third text, so its
    /// line sits lower, at -48 instead of -26.
    /// </summary>
    void PlaceFirstLine(float height)
    {
        foreach (var text in (Text[])[m_TypeText, m_TitleText])
            text.Node.AnchoredPosition = text.Node.AnchoredPosition with { Y = height };
    }

    /// <summary>The quest page opens with the quest, even for a player who left another one there.</summary>
    public void TransitionQuestPageCallback()
    {
        // Without a way to go nothing is saved, so the quest page's memory stays as it was.
        if (m_GoToQuestPageCallback is null)
            return;
        // Saving and forgetting the return must both come before the callback, which leads to the
        // page that reads this.
        QuestPageMemory.Save(new()
        {
            ["chapter_id"] = chapterId, ["chapter_type"] = chapterType, ["quest_id"] = questId, ["difficulty"] = difficulty, ["event_id"] = eventId
        });
        QuestPageArrival.ForgetReturn();
        m_GoToQuestPageCallback();
    }
}
