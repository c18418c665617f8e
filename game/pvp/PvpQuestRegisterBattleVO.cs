namespace Tomoshibi;

/// <summary>The race in a battle's record.</summary>
public partial class PvpQuestRegisterBattleVO
{
    /// <summary>One racer.</summary>
    public sealed class PvpCategoryRankingData
    {
        public long user_id;
        public string chara_id = "";
        public int get_coin;
        public int damage;
        public int attack_count;
        public int kill;
        public int lost_coin;
        public int damage_lost_coin;
        public float move;
        public int warp;
        public int distance;
        public int item_use;
        /// <summary>From 0; 9999 for who did not arrive.</summary>
        public int goal_order;
        public int bonus;
        public int coin;
        public int final_score;
    }

    public List<PvpCategoryRankingData> m_Pvp = [];
    /// <summary>The course around the player at his end.</summary>
    public RenderTexture? m_RenderTexture;
}
