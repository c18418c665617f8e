/*
 * Shows one other member of a room. Init takes number, name, gauge and face once from the player
 * and the member, while Update copies the npc flag every frame, so a change of who leads her shows
 * without a new Init.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>Somebody else of the room: number, name, face and health, and whether the computer leads her.</summary>
public sealed class BattleUICoopNpc : Component
{
    [Wired] Image m_Image = null!;
    [Wired] BattleUICharacterHp m_HpGauge = null!;
    [Wired] Text m_PlayerNo = null!, m_PlayerName = null!;
    [Wired] Node m_NpcFlag = null!;

    BattlePlayer? m_Player;
    CoopPlayerVO? m_CoopPlayer;

    public void Init(BattlePlayer player, CoopPlayerVO coopPlayer)
    {
        (m_Player, m_CoopPlayer) = (player, coopPlayer);
        m_PlayerNo.Value = coopPlayer.index.ToString(CultureInfo.InvariantCulture);
        m_PlayerName.Value = coopPlayer.user_name;
        m_HpGauge.Init(player);
        m_Image.Sprite = BattleUICharacterFace.IconOf(player, player.IsPinch, isSwitch: true);
        // With no icon the image is switched off. Face and switch are settled here only, so a
        // later change of IsPinch leaves them as they are.
        m_Image.Enabled = m_Image.Sprite is not null;
    }

    protected override void Update()
    {
        if (m_Player != null && m_CoopPlayer is { } member)
            m_NpcFlag.Active = member.npc;
    }
}
