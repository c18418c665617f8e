/*
 * Shows the rewards of three ranks in three rows, with a button that passes the quest on to a
 * callback. The dialog fetches nothing: its owner sets the quest, the button and the rewards, and
 * then opens it. Fixed texts and the click handler are set once in Awake, and opening and closing
 * each add their sound to the base dialog's work.
 */
namespace Tomoshibi;

/// <summary>What the ranks of a race together bring, and who may run in it.</summary>
public sealed class Pvp2RankRewardListDialogCtrl : StandardDialogCtrl
{
    [Wired] Text m_Title = null!, m_Description = null!;
    [Wired] Pvp2RankRewardContentItemCtrl m_ARankRewardCtrl = null!, m_BRankRewardCtrl = null!, m_CRankRewardCtrl = null!;
    [Wired] ButtonCtrl m_PlayableCharacterButton = null!;
    Action<QuestVO>? m_PlayableCharacterButtonCallback;

    public QuestVO? QuestVO { get; private set; }
    /// <summary>
    /// Nothing loads in here, since the rewards are handed in ready. QuestPageRaces tests it
    /// together with IsOpen.
    /// </summary>
    public bool IsLoaded => true;

    protected override void Awake()
    {
        base.Awake();
        m_PlayableCharacterButton.SetOnPointerClickCallback(() =>
        {
            // Quest and callback are looked up at the click, so later setter calls take effect. If
            // either is missing, the click does nothing.
            if (QuestVO is { } quest)
                m_PlayableCharacterButtonCallback?.Invoke(quest);
        });
        m_Title.Value = text_mast_Proxy.Get_string("PVP2_RANK_REWARDS_DIALOG_TITLE");
        m_Description.Value = text_mast_Proxy.Get_string("PVP2_RANK_REWARDS_DIALOG_DESCRIPTION");
        m_PlayableCharacterButton.SetTitle(text_mast_Proxy.Get_string("QUEST_JOINABLE_CHARA_BUTTON_LABEL"));
    }

    /// <summary>
    /// Has to come before the rewards are requested, because QuestPageRaces reads the quest back
    /// from here to ask for them.
    /// </summary>
    public void SetQuest(QuestVO quest) => QuestVO = quest;
    public void SetPlayableCharacterButtonCallback(Action<QuestVO>? callback) => m_PlayableCharacterButtonCallback = callback;
    public void SetActivePlayableCharacterButton(bool isActive) => m_PlayableCharacterButton.Node.Active = isActive;
    public void SetARankRewards(IReadOnlyList<RewardBase> rewards) => m_ARankRewardCtrl.SetRewards(rewards);
    public void SetBRankRewards(IReadOnlyList<RewardBase> rewards) => m_BRankRewardCtrl.SetRewards(rewards);
    public void SetCRankRewards(IReadOnlyList<RewardBase> rewards) => m_CRankRewardCtrl.SetRewards(rewards);

    public override void Open()
    {
        SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_OPEN);
        base.Open();
    }

    public override void Close()
    {
        SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_CLOSE);
        base.Close();
    }
}
