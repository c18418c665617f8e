/*
 * Shows how many draws are left until the sure prize, and plays the countdown after a draw. Init
 * works out the number and writes both texts. After a draw, ReduceCeilingInfoNum lowers the number
 * unseen, and StartReduceAnimation then shows it.
 */
using System.Collections;
using System.Globalization;

namespace Tomoshibi;

/// <summary>Counts how many more prizes bring the sure one.</summary>
public sealed class GachaCeilingCtrl : Component
{
    const string COUNT_DOWN_SE = "se562";

    [Wired] Text m_CeilingItemInfoText = null!, m_CeilingNumRequiredText = null!;
    /// <summary>Plays while it counts down; the number changes with the flash.</summary>
    [Wired] ParticleSystem m_ReduceNumEffectParent = null!, m_OnReduceNumFlashEffect = null!;
    int m_NumRequired;

    public void Init(GachaGroupVO group)
    {
        // With a ceil_count of 100 and 230 draws, 70 remain; at exactly 200 the full 100 remain,
        // not 0. A ceil_count of 0 would throw.
        m_NumRequired = group.ceil_count - group.current_all_count % group.ceil_count;
        // Without a bridge row or an item name, both texts stay as they were.
        if (gacha_exchange_bridge_mast_Proxy.GetMastByGachaControlID(group.gacha_control_id) is not { } bridge
            || item_mast_Proxy.GetItemNameFromID(bridge.item_id) is not { Length: > 0 } name)
            return;
        SetCeilingItemInfoText(name);
        SetCeilingNumRequiredText();
    }

    public void SetCeilingItemInfoText(string itemName) => m_CeilingItemInfoText.Value = text_mast_Proxy.Format("GACHA_CEILING_OBTAIN_ITEM_INFO", itemName);
    public void SetCeilingNumRequiredText() => m_CeilingNumRequiredText.Value = text_mast_Proxy.Format("GACHA_CEILING_NUM_REQUIRED", m_NumRequired);

    /// <summary>
    /// Stops at 0: with 7 left, ten draws give 0, not -3.
    /// </summary>
    public void ReduceCeilingInfoNum(int spinCnt) => m_NumRequired = Math.Max(m_NumRequired - spinCnt, 0);

    public void StartReduceAnimation(Action? completeCallback) => StartRoutine(AnimationCoroutine(completeCallback));

    IEnumerator AnimationCoroutine(Action? completeCallback)
    {
        SA.m_SoundManagerCtrl.PlaySE(COUNT_DOWN_SE, 1f, 1f);
        m_ReduceNumEffectParent.Play();
        var change = m_OnReduceNumFlashEffect.StartDelay;
        yield return Wait.Seconds(change);
        SetCeilingNumRequiredText();
        // Waits out the rest: a delay of 0.5 s in an effect of 2 s leaves 1.5 s before the
        // callback.
        yield return Wait.Seconds(m_ReduceNumEffectParent.Duration - change);
        completeCallback?.Invoke();
    }
}
