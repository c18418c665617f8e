/*
 * Shows one quest as a row and reports a click on it by its request id. Init fills in texts and
 * pictures and finds out whether a slot holds this quest. If one does, the row is darkened and
 * locked, and Update counts down to the return in place of the duration.
 */
namespace Tomoshibi;

/// <summary>A request to choose; one that somebody is away for says when they will be back.</summary>
public sealed class RequestQuestCtrl : Component
{
    static readonly Color QuestUnselectableColor = Color.FromBytes(51, 51, 51), paleText = Color.FromBytes(150, 154, 176);

    /// <summary>
    /// Each value is also the index of its picture in m_StatusImages.
    /// </summary>
    const int QUEST_STATUS_NEW = 0, QUEST_STATUS_CLEARED = 1, QUEST_STATUS_BUSY = 2, QUEST_STATUS_NONE = 3;

    /// <summary>By status.</summary>
    [Wired] Node[] m_StatusImages = null!;
    [Wired] ButtonCtrl m_QuestButton = null!;
    [Wired] Text m_NameText = null!, m_DescText = null!, m_RequireTimeText = null!;
    [Wired] Image m_TypeBackground = null!;
    [Wired] RequestEmblemCtrl m_TypeImage = null!;
    [Wired] Sprite[] m_TypeBackgrounds = null!;
    RequestQuestVO m_RequestQuestVO = null!;
    Action<string>? m_ClickCallback;
    /// <summary>
    /// Server time of the return; 0 when nobody is away, which keeps Update from touching the text.
    /// </summary>
    long backAt;

    /// <summary>
    /// Expects a row in its first look: a busy quest darkens and locks it, but a free one does not
    /// set the colours or the button back.
    /// </summary>
    public void Init(Action<string>? clicked, RequestQuestVO quest)
    {
        (m_ClickCallback, m_RequestQuestVO) = (clicked, quest);
        m_NameText.Value = quest.m_request_mast_VO?.request_name ?? "";
        m_DescText.Value = quest.m_request_mast_VO?.request_desc.ToCorrectLine() ?? "";
        var busy = SVO.request_slots.Find(slot => slot.request_type_id == quest.request_type_id && slot.request_id == quest.request_id);
        backAt = busy?.to_time ?? 0;
        // Being busy outranks the flag, so a new quest that somebody is away for shows as busy.
        var status = busy is not null ? QUEST_STATUS_BUSY : quest.flag switch
        {
            RequestQuestVO.FLAG_NEW => QUEST_STATUS_NEW,
            RequestQuestVO.FLAG_CLEARD => QUEST_STATUS_CLEARED,
            _ => QUEST_STATUS_NONE,
        };
        // At most one picture is lit; a status beyond the end of the array lights none.
        for (var i = 0; i < m_StatusImages.Length; i++)
            m_StatusImages[i].Active = i == status;
        // An unknown type keeps the background the row already has.
        if (RequestTypeCtrl.IndexOf(quest.request_type_id) is >= 0 and var index)
            m_TypeBackground.Sprite = m_TypeBackgrounds[index];
        m_TypeImage.Show(quest.request_type_id, ResourceUtil.LoadRequestTypeImageInList);
        m_RequireTimeText.Value = TimeUtil.ConvertMinuteToTimeString((int)(quest.m_request_mast_VO?.duration_minute ?? 0));
        m_QuestButton.SetOnPointerClickCallback(ClickCallback);
        if (busy is null)
            return;
        m_QuestButton.SetInteractiveExceptColor(false);
        m_TypeBackground.Color = QuestUnselectableColor;
        m_TypeImage.SetColor(QuestUnselectableColor);
        m_NameText.Color = m_DescText.Color = m_RequireTimeText.Color = paleText;
    }

    void ClickCallback() => m_ClickCallback?.Invoke(m_RequestQuestVO.request_id);

    protected override void Update()
    {
        // Fractions of a second are cut off, so 59.9 shows as 59. Once the time has passed it
        // stays at 0 and does not go negative.
        if (backAt > 0)
            m_RequireTimeText.Value = TimeUtil.ConvertSecondToTimeString(Math.Max(0, (int)TimeUtil.GetRemainTimeFromServerTime(backAt).TotalSeconds));
    }
}
