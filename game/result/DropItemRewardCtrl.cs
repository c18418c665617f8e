/*
 * Hands a list of rewards to a fixed row of chests, one reward per chest by index.
 * CreateRewardItems comes first, since the chests get their icons there; then callers set
 * callbacks and open chests one by one, polling IsOpen and IsFinishEffect. One burst effect serves
 * all the chests and is moved to the one being opened.
 */
namespace Tomoshibi;

/// <summary>Up to as many chests as the cloth has places for.</summary>
public sealed class DropItemRewardCtrl : Component, IPointerClick
{
    const float MAX_EFFECT_SIZE = 99f;

    /// <summary>Grows over a chest with something that the player has never had.</summary>
    [Wired] Animator m_NewItemEffect = null!;
    [Wired] DropItemCtrl[] m_Items = null!;
    Action? m_Callback;

    public bool m_IsLoadComplete => Array.TrueForAll(m_Items, static item => item.IsLoadComplete);
    public bool IsFinishEffect() => m_NewItemEffect.Node.LocalScale.X >= MAX_EFFECT_SIZE;

    public void CreateRewardItems(List<RewardBase>? rewards)
    {
        // Without a list the chests are only hidden, not initialised.
        if (rewards is null)
        {
            ClearRewardItemList();
            return;
        }
        // Runs over the places, not the rewards: with 3 places and 2 rewards the third gets null
        // and is hidden, while rewards beyond the last place are left out.
        for (var i = 0; i < m_Items.Length; i++)
            CreateRewardItem(rewards.ElementAtOrDefault(i), i);
    }

    public void ClearRewardItemList() => Array.ForEach(m_Items, static item => item.Hide());

    public void CreateRewardItem(RewardBase? reward, int index)
    {
        // The 1 is shown for rewards without a count of their own. Init comes before Hide or Reset
        // because it sets up the chest that they then hide or close.
        m_Items[index].Init(reward, 1);
        if (reward is null)
            m_Items[index].Hide();
        else
            m_Items[index].Reset(false);
    }

    public void AdjustWithQuestResult() => Array.ForEach(m_Items, static item => item.AdjustWithQuestResult());
    public void SetCallBack(Action? tapped) => m_Callback = tapped;
    public void SetOnClickItem(Action<DropItemCtrl> clicked) => Array.ForEach(m_Items, item => item.SetOnClickCallBack(clicked));
    public void SetOnLongPressItem(Action<DropItemCtrl> pressed) => Array.ForEach(m_Items, item => item.SetOnLongPressCallBack(pressed));

    public void SetCallbackFinishedSpine(int index, Action? finished) => At(index, item => item.SetCallbackFinishedSpine(finished));
    public void Open(int index) => At(index, static item => item.Open());
    public void OpenNewItem(int index) => At(index, item => item.NewItemOpen(m_NewItemEffect));
    /// <summary>
    /// An index without a place counts as open, so a caller that waits for it goes on.
    /// </summary>
    public bool IsOpen(int index) => index < 0 || index >= m_Items.Length || m_Items[index].IsOpen();
    public void DropItemAnimSkip(int index) => At(index, static item => item.Skip());

    public void OnPointerClick(PointerEvent pointer) => m_Callback?.Invoke();

    /// <summary>
    /// Calls for an index outside the row do nothing, which lets callers count through more rewards
    /// than there are places.
    /// </summary>
    void At(int index, Action<DropItemCtrl> action)
    {
        if (index >= 0 && index < m_Items.Length)
            action(m_Items[index]);
    }
}
