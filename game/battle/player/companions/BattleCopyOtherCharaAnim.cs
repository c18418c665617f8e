using System.Collections;

namespace Tomoshibi;

/// <summary>Somebody else's figure and voice, for those whose art copies another's.</summary>
public sealed class BattleCopyOtherCharaAnim
{
    Node? m_AnimPrefab;

    /// <summary>The own id when there is nobody to copy.</summary>
    public string CopyCharaID { get; set; } = "";
    public Node? AnimPrefab => m_AnimPrefab;

    /// <summary>Empty when there is nobody.</summary>
    public static string GetCopiedLeaderSkillCharaID(string id)
    {
        if (SVO.battle_coop_party is { } party)
            return GetCoopCopiedLeaderSkillCharaIDOrDifferentCharaID(party, id);
        return SVO.battle_helper?.m_HelperChara is { } helper && helper.chara_id != id ? helper.chara_id : "";
    }

    /// <summary>The first in the room who does not copy himself; else the last who does.</summary>
    static string GetCoopCopiedLeaderSkillCharaIDOrDifferentCharaID(CoopPartyVO party, string id)
    {
        var last = "";
        for (var index = 1; index <= party.PlayerNum; index++)
        {
            var member = party.sub_players.Find(member => member.index == index) ?? (party.player?.index == index ? party.player : null);
            if (member?.chara is not { } chara || chara.chara_id == id)
                continue;
            last = chara.chara_id;
            if (chara.m_chara_leader_skill_level_mast_VOs is [var skill, ..] && !CharaVO.IsCopyLeaderSkill(skill))
                return last;
        }
        return last;
    }

    public IEnumerator LoadMiniCharaAnim(string charaId)
    {
        CopyCharaID = charaId;
        var isLoaded = false;
        ResourceUtil.LoadMiniChara(battle_quest_chara_set_mast_Proxy.GetChangeCharaId(SVO.battle_quest?.chapter_id ?? "",
            SVO.battle_quest?.quest_id ?? "", charaId), figure =>
            {
                // The one that is lent may soon be that person's own.
                m_AnimPrefab = figure == null ? null : Node.Copy(figure);
                MiniCharaManagerCtrl.GiveBack(figure);
                isLoaded = true;
            });
        while (!isLoaded)
            yield return null;
        if (m_AnimPrefab == null)
            yield break;
        foreach (var trace in m_AnimPrefab.GetAll<BattleBoneTrace>(withInactive: true))
            EngineObject.Destroy(trace.Node);
        yield return null;
    }

    public void ReturnCharaAnim()
    {
        if (m_AnimPrefab != null)
            EngineObject.Destroy(m_AnimPrefab);
        m_AnimPrefab = null;
    }
}
