/*
 * Turns the soul icons over together: they close, change their picture while closed, and open
 * again. TurnSoulsLater starts this one second after the list was asked to appear, and TurnSouls,
 * called in each Update, takes at most one step a frame. A loop mode ends only when all souls
 * rest, and then the mode returns to NONE.
 */
namespace Tomoshibi;

/// <summary>Whoever was there already turns over: a wick of his light hangs there.</summary>
public sealed partial class GachaRenditionResultCtrl
{
    public enum MODE { NONE, ICONS_CLOSE_INIT, ICONS_CLOSE_LOOP, ICONS_OPEN_INIT, ICONS_OPEN_LOOP }

    const string TurnSound = "se276";
    const float TimeToTurn = 1f;

    MODE m_Mode;
    bool m_HasSoul;

    /// <summary>
    /// Evaluated anew at each use. Someone without a table row is left out, because the rarity is
    /// read from it below. If nobody is left, All holds and the modes run through without waiting.
    /// </summary>
    IEnumerable<GachaRenditionResultCharaIconCtrl> Souls => m_CharaIconCtrls.Where(static icon => icon is { m_IsSoul: true, CharaMastVO: not null });

    public void ModeChange(MODE mode) => m_Mode = mode;

    /// <summary>Unless another list hangs there by then.</summary>
    void TurnSoulsLater() => CallLater(() =>
    {
        if (m_HasSoul)
            ModeChange(MODE.ICONS_CLOSE_INIT);
    }, TimeToTurn);

    void TurnSouls()
    {
        switch (m_Mode)
        {
            case MODE.ICONS_CLOSE_INIT:
                foreach (var icon in Souls)
                    icon.CloseRq();
                SA.m_SoundManagerCtrl.PlaySE(TurnSound, 1f, 1f);
                m_Mode = MODE.ICONS_CLOSE_LOOP;
                break;
            case MODE.ICONS_CLOSE_LOOP when Souls.All(static icon => icon.IsClose()):
                m_Mode = MODE.ICONS_OPEN_INIT;
                break;
            case MODE.ICONS_OPEN_INIT:
                foreach (var icon in Souls)
                {
                    // SR has a picture of its own; every other rarity takes the UR one.
                    icon.ChangeCharaIconToSoul(game_const_mast_Proxy.Get_string(icon.CharaMastVO!.rarity == (uint)RarityType.SR
                        ? "CHARA_SR_SOUL_ICON_ID" : "CHARA_UR_SOUL_ICON_ID"));
                    icon.OpenRq();
                }
                m_Mode = MODE.ICONS_OPEN_LOOP;
                break;
            case MODE.ICONS_OPEN_LOOP when Souls.All(static icon => icon.IsOpen()):
                m_Mode = MODE.NONE;
                break;
        }
    }
}
