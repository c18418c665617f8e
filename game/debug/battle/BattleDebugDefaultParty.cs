/*
 * Holds a list of four-person parties and can add the one set up in the loaded scenes.
 */
using static Tomoshibi.BattleDebugParam;

namespace Tomoshibi;

/// <summary>Parties that a test can begin with.</summary>
public sealed class BattleDebugDefaultParty : Component
{
    public sealed class PartyParam
    {
        /// <summary>
        /// Save leaves this null.
        /// </summary>
        public string? m_PartyName;
        public CharacterParam m_Leader = new(), m_Sub1 = new(), m_Sub2 = new(), m_Friend = new();
    }

    public List<PartyParam> m_PartyList = [];

    /// <summary>Keeps the party of the present test.</summary>
    public void Save()
    {
        // Takes the first BattleDebugParam found under the roots of the loaded scenes; without
        // one, nothing is saved.
        var test = Scenes.Loaded.SelectMany(static scene => scene.Roots)
            .Select(static root => root.GetInChildren<BattleDebugParam>()).FirstOrDefault(static found => found != null);
        // Cloned, so later edits to the test leave the saved party as it was.
        if (test != null)
            m_PartyList.Add(new()
            {
                m_Leader = test.m_LeaderChara.Clone(), m_Sub1 = test.m_Sub1Chara.Clone(),
                m_Sub2 = test.m_Sub2Chara.Clone(), m_Friend = test.m_FriendChara.Clone()
            });
    }
}
