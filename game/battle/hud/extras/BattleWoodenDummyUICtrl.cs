/*
 * Opens as many icons as the steered player's buffs call for, reading the player anew on each
 * DisplayUpdate.
 */
namespace Tomoshibi;

/// <summary>A row of marks for what whoever is steered has left of her own.</summary>
public sealed class BattleWoodenDummyUICtrl : Component
{
    [Wired] Animator[] m_Icons = [];
    [Wired(Optional = true)] Sprite? m_DefaultSprite;
    [Wired] Image[] m_Images = [];

    static BattlePlayer? Player => SQ_BattleCtrl.Instance!.Player;

    public void ChangeWoodenDummyIcon()
    {
        foreach (var image in m_Images)
            image.Sprite = Player.Alive()?.WoodenDummyUniqueIcon ?? m_DefaultSprite;
    }

    public void DisplayUpdate()
    {
        var count = Math.Clamp(Count, 0, m_Icons.Length);
        // An icon is told to close only once it rests open; one that is still opening is left for
        // a later call.
        for (var i = 0; i < m_Icons.Length; i++)
            if (i < count || m_Icons[i].RestsIn("OpenLoop"))
                m_Icons[i].SetBool("Open", i < count);
    }

    /// <summary>
    /// The hiding buff wins over all, then the dummies count, and failing those a tenth of the
    /// other sum, rounded down: 37 gives 3.
    /// </summary>
    static int Count => Player is not { Buff: { } buffs } player || player.HasBuff(BUFF_ID.WOODEN_DUMMY_ICON_HIDDEN) ? 0
        : player.HasBuff(BUFF_ID.WOODEN_DUMMY) ? (int)buffs.GetBuffParamSum(BUFF_ID.WOODEN_DUMMY, 1f)
        : player.HasBuff(BUFF_ID.BUFF_COUNT_UI) ? (int)buffs.GetBuffParamSum(BUFF_ID.COUNT_BUFF, 1f) / 10 : 0;
}
