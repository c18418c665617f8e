/*
 * Shows a single buff as a picture with a count, and flashes when the count changes. The row hands
 * it a buff through Reset, reports changes through ChangeBuffParam and keeps it running with
 * UpdateManual. IsTrigger is raised by the change and lowered when the animator has left the
 * flash, and the row holds back a reset by it.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>One of them; it flashes when there is more or less of it.</summary>
public sealed class BattleUIBuffIcon : Component
{
    const int MostShown = 9;

    [Wired] Image m_Icon = null!;
    [Wired(Optional = true)] Image? m_AnimIcon;
    [Wired(Optional = true)] Text? m_CountParam, m_CountParamPlus;
    [Wired(Optional = true)] Animator? m_Anim;

    public BattleBuffData? BuffData { get; private set; }
    public bool IsTrigger { get; private set; }

    public void Reset(BattleBuffData? buffData, Sprite? icon)
    {
        BuffData = buffData;
        // A new buff does not inherit the flash of the last one, which would hold up the row.
        IsTrigger = false;
        foreach (var image in (Image?[])[m_Icon, m_AnimIcon])
            if (image != null)
                (image.Sprite, image.Enabled) = (icon, icon is not null);
        WriteCount();
        if (buffData is not null)
            UpdateManual();
    }

    void WriteCount()
    {
        if (m_CountParam == null || m_CountParamPlus == null)
            return;
        m_CountParam.Node.Active = m_CountParamPlus.Node.Active = BuffData is { IsViewParam: true };
        if (BuffData is not { IsViewParam: true } buff)
            return;
        // A count of 1 is left blank, 5 reads 5, and 12 reads 9 with a plus beside it.
        var count = Math.Min((int)buff.Param, MostShown);
        m_CountParam.Value = count >= 2 ? count.ToString(CultureInfo.InvariantCulture) : "";
        m_CountParamPlus.Value = buff.Param > MostShown ? "+" : "";
    }

    public void ChangeBuffParam()
    {
        if (m_CountParam == null || BuffData is not { IsViewParam: true } buff)
            return;
        if (m_Anim != null)
        {
            m_Anim.SetInteger("param", (int)buff.Param);
            // At once: the row may ask in this very frame whether it still flashes.
            m_Anim.Play("Trigger");
            // Asked of the animator and not assumed, so an animator that is not in the flash
            // leaves nothing for the row to wait for.
            IsTrigger = m_Anim.State.Is("Trigger");
        }
        WriteCount();
    }

    public void UpdateManual()
    {
        if (m_Anim == null || !Node.ActiveInScene || BuffData is not { } buff)
            return;
        m_Anim.SetInteger("param", (int)buff.Param);
        // Whole seconds, rounded down: 3.7 gives 3 and 0.4 gives 0. Without time left it is -1,
        // which the animator can tell from the last second.
        m_Anim.SetInteger("count", buff.EffectTime > 0f ? (int)buff.EffectTime : -1);
        // The flash has two states, one after the other, and is over when the animator is in
        // neither.
        if (IsTrigger && !m_Anim.State.Is("Trigger") && !m_Anim.State.Is("EndTrigger"))
            IsTrigger = false;
    }
}
