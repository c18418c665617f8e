namespace Tomoshibi;

/// <summary>A request to choose; one that somebody is away for says when they will be back.</summary>
public sealed class RequestQuestCtrl : Component
{
    static readonly Color QuestUnselectableColor = Color.FromBytes(51, 51, 51), paleText = Color.FromBytes(150, 154, 176);

    [Wired] Node m_NewImage = null!, m_ClearedImage = null!, m_BusyImage = null!;
    [Wired] ButtonCtrl m_QuestButton = null!;
    [Wired] Text m_NameText = null!, m_DescText = null!, m_RequireTimeText = null!;
    [Wired] Image m_TypeBackground = null!;
    [Wired] RequestEmblemCtrl m_TypeImage = null!;
    [Wired] Sprite[] m_TypeBackgrounds = null!;
    long backAt;

    public void Init(RequestQuestVO quest, Action<string> clicked)
    {
        m_NameText.Value = quest.m_request_mast_VO?.request_name ?? "";
        m_DescText.Value = quest.m_request_mast_VO?.request_desc ?? "";
        var busy = SVO.request_slots.Find(slot => slot.request_type_id == quest.request_type_id && slot.request_id == quest.request_id);
        backAt = busy?.to_time ?? 0;
        m_NewImage.Active = busy is null && quest.flag == RequestQuestVO.FLAG_NEW;
        m_ClearedImage.Active = busy is null && quest.flag == RequestQuestVO.FLAG_CLEARD;
        m_BusyImage.Active = busy is not null;
        if (RequestTypeCtrl.IndexOf(quest.request_type_id) is >= 0 and var index)
            m_TypeBackground.Sprite = m_TypeBackgrounds[index];
        m_TypeImage.Show(quest.request_type_id, ResourceUtil.LoadRequestTypeImageInList);
        m_RequireTimeText.Value = TimeUtil.ConvertMinuteToTimeString((int)(quest.m_request_mast_VO?.duration_minute ?? 0));
        m_QuestButton.SetOnPointerClickCallback(() => clicked(quest.request_id));
        if (busy is null)
            return;
        m_QuestButton.SetInteractiveExceptColor(false);
        m_TypeBackground.Color = QuestUnselectableColor;
        m_TypeImage.SetColor(QuestUnselectableColor);
        m_NameText.Color = m_DescText.Color = m_RequireTimeText.Color = paleText;
    }

    protected override void Update()
    {
        if (backAt > 0)
            m_RequireTimeText.Value = TimeUtil.ConvertSecondToTimeString(Math.Max(0, (int)TimeUtil.GetRemainTimeFromServerTime(backAt).TotalSeconds));
    }
}
