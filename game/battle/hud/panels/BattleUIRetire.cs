/*
 * Writes the message and the numbers of gold and bronze boxes when Init is called. The counting is
 * left to BattleUIGameOver.CountBoxes, so both panels agree, and 3 gold drops read ×3.
 */
namespace Tomoshibi;

/// <summary>What whoever gives up leaves behind.</summary>
public sealed class BattleUIRetire : Component
{
    [Wired] Text m_NormalMessage = null!, m_GoldBoxNum = null!, m_BronzeBoxNum = null!;

    public void Init()
    {
        m_NormalMessage.Value = text_mast_Proxy.Get_string("BATTLE_TEXT_PAUSE_RETIRE_DESC");
        m_GoldBoxNum.Value = BattleUIGameOver.CountBoxes(static drop => drop.IsGold);
        m_BronzeBoxNum.Value = BattleUIGameOver.CountBoxes(static drop => drop.IsBronze);
    }
}
