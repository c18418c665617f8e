/*
 * Fills the panel for a chosen quest with its names, duration and possible rewards. The reward
 * icons are borrowed from the shared pool in SA, noted in m_ItemIconCtrls, and given back before
 * the next quest is shown or when the page is torn down.
 */
namespace Tomoshibi;

/// <summary>What the chosen request is about, how long it takes and what may come back.</summary>
public sealed class RequestQuestInfoCtrl : BaseUI
{
    [Wired] Text m_RequiredTimeText = null!, m_TypeNameText = null!, m_QuestNameText = null!, m_QuestDescText = null!;
    [Wired] RequestEmblemCtrl m_TypeImage = null!;
    /// <summary>More than there are places for is not shown.</summary>
    [Wired] Node[] m_ItemPlaces = null!;
    [Wired] ButtonCtrl m_SortieButton = null!;
    readonly List<cItemIconController> m_ItemIconCtrls = [];

    public ButtonCtrl SortieButton => m_SortieButton;

    public void SetInfomation(RequestQuestVO quest)
    {
        // Otherwise the icons of the quest shown before would stay beside the new ones.
        ClearItemIcons();
        m_TypeNameText.Value = SVO.request_types.Find(type => type.request_type_id == quest.request_type_id)?.m_request_type_mast_VO?.request_type_name ?? "";
        m_SortieButton.SetTitle(text_mast_Proxy.Get_string("REQUEST_TEXT_SORTIE"));
        m_QuestNameText.Value = quest.m_request_mast_VO?.request_name ?? "";
        m_QuestDescText.Value = quest.m_request_mast_VO?.request_desc.ToCorrectLine() ?? "";
        m_RequiredTimeText.Value = TimeUtil.ConvertMinuteToTimeString((int)(quest.m_request_mast_VO?.duration_minute ?? 0));
        m_TypeImage.Show(quest.request_type_id, ResourceUtil.LoadRequestTypeImageInList);
        MakeItemIcons(quest.drop_reward);
    }

    public override void AllDestroyGameObjectAndCtrl() => ClearItemIcons();

    void MakeItemIcons(List<RewardBase> rewards)
    {
        // Zip stops at the shorter side: four places and six rewards make four icons, four places
        // and two rewards make two.
        foreach (var (place, reward) in m_ItemPlaces.Zip(rewards))
        {
            var icon = SA.m_ItemIconPoolCtrl.Request(place);
            // Noted before it is filled, so ClearItemIcons can return it even if showing the
            // reward fails.
            m_ItemIconCtrls.Add(icon);
            RewardLook.Show(icon, reward.m_RewardId, reward.reward_type);
        }
    }

    void ClearItemIcons()
    {
        m_ItemIconCtrls.ForEach(SA.m_ItemIconPoolCtrl.Return);
        // Forgets the icons once returned; a second call would otherwise return them again.
        m_ItemIconCtrls.Clear();
    }
}
