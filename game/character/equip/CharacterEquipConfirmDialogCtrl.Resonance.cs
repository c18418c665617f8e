/*
 * Lists the resonance buffs of the person on view and animates the new ones. SetResonanceBuff runs
 * first, through Init or InitAutoEquip, and puts the active buffs of newly worn accessories into a
 * waiting state. PlayEffect then starts the routine that releases the waiting icons one by one,
 * and StopEffect breaks it off.
 */
using System.Collections;

namespace Tomoshibi;

/// <summary>What the accessories do for this person. What a change has brought to life arrives one after the other.</summary>
public sealed partial class CharacterEquipConfirmDialogCtrl
{
    /// <summary>Of the area without its icons.</summary>
    const float m_Height = 22f;
    const string m_ResonanceBuffSe = OutGameConst.reviseEffectSEKey, m_ResonanceBuffIconSe = OutGameConst.reviseEffectSEKey;

    [Wired] Node m_ResonanceBuffRoot = null!;
    [Wired] Text m_ResonanceBuffTitle = null!;
    [Wired] GridLayout m_ResonanceBuffIconLayoutGroup = null!;
    [Wired] ResonanceBuffIconListCtrl m_ResonanceBuffListCtrl = null!;
    [Wired] Skeleton m_ResonanceMainEffect = null!;
    /// <summary>
    /// Both are in seconds.
    /// </summary>
    [Wired(Optional = true)] float m_IconEffectDelay = 0.3f, m_IconEffectInterval = 0.2f;

    Action<AccessoryVO>? m_OnClickResonanceBuffCallback;
    Routine? m_PlayEffectCoroutine;

    public void SetOnClickResonanceBuffCallback(Action<AccessoryVO>? callback) => m_OnClickResonanceBuffCallback = callback;

    /// <summary>
    /// A call while the routine is held does nothing, so the effect does not overlap itself.
    /// </summary>
    public void PlayEffect() => m_PlayEffectCoroutine ??= StartRoutine(Arrive());

    /// <summary>
    /// Stops the routine where it stands and clears the handle, so that PlayEffect can start again.
    /// Icons that have not arrived stay waiting.
    /// </summary>
    public void StopEffect()
    {
        if (m_PlayEffectCoroutine is not null)
            StopRoutine(m_PlayEffectCoroutine);
        m_PlayEffectCoroutine = null;
    }

    /// <summary>
    /// The set gained holds the unique ids of accessories worn now but not before.
    /// </summary>
    void SetResonanceBuff(bool isPlayEffect, HashSet<long> gained)
    {
        // Entries without a resonance row have nothing to show and are dropped before counting.
        var buffs = ResonanceBuffVO.CreateBuffList(Person).FindAll(static buff => buff.m_accessory_resonance_mast_vo is not null);
        // StopEffect does not touch the main effect, so it is switched off here for a new showing.
        m_ResonanceMainEffect.Node.Active = false;
        m_ResonanceBuffRoot.Active = buffs.Count > 0;
        if (buffs.Count == 0)
            return;
        m_ResonanceBuffListCtrl.Create(buffs.Count, OnClickResonanceBuffCallback);
        // The list can hold more icons than there are buffs; the surplus is hidden.
        foreach (var (i, icon) in m_ResonanceBuffListCtrl.IconList.Index())
        {
            icon.Node.Active = i < buffs.Count;
            if (i >= buffs.Count)
                continue;
            var buff = buffs[i];
            icon.SetResonanceBuff(buff.accesory_vo, buff.m_accessory_resonance_mast_vo);
            icon.SetMatchedTarget(buff.is_active);
            // An icon waits only if effects are wanted, its buff is active and its accessory is
            // new. The others go straight to their loop.
            if (isPlayEffect && buff.is_active && gained.Contains(buff.accesory_vo!.accessory_uqid))
                icon.SetAddWait();
            else
                icon.SetShowLoop();
        }
        var grid = m_ResonanceBuffIconLayoutGroup;
        // Rounds the number of rows up: 7 buffs at 5 to a row give (7 + 4) / 5 = 2 rows. Each row
        // adds the height of a cell and its spacing to the bare area.
        m_ResonanceBuffRoot.SetSize(height: m_Height + (grid.CellSize.Y + grid.Spacing.Y) * ((buffs.Count + grid.Count - 1) / grid.Count));
    }

    void OnClickResonanceBuffCallback(AccessoryVO? accessory)
    {
        if (accessory is not null)
            m_OnClickResonanceBuffCallback?.Invoke(accessory);
    }

    IEnumerator Arrive()
    {
        var hasBegun = false;
        // The waiting icons are copied into a list up front, so a change of their state while
        // playing does not disturb the loop. If none waits, there is neither sound nor effect.
        foreach (var icon in m_ResonanceBuffListCtrl.IconList.Where(static icon => icon.IsAddWait).ToList())
        {
            if (!hasBegun)
            {
                hasBegun = true;
                Sound(m_ResonanceBuffSe);
                m_ResonanceMainEffect.Node.Active = true;
                m_ResonanceMainEffect.Reset();
                // Holds back the first icon only. With 0.3 and 0.2, three icons arrive at about
                // 0.3, 0.5 and 0.7 seconds, and the main effect ends at about 0.9.
                yield return Wait.Seconds(m_IconEffectDelay);
            }
            Sound(m_ResonanceBuffIconSe);
            icon.PlayAddAnim();
            yield return Wait.Seconds(m_IconEffectInterval);
        }
        m_ResonanceMainEffect.Node.Active = false;
        m_PlayEffectCoroutine = null;

        static void Sound(string key) => SA.m_SoundManagerCtrl.PlaySE(key, 1f, 1f, Vector3.Zero);
    }
}
