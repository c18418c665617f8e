/*
 * Fills one row with a quest's name and two sets of character icons, for the party that went last
 * and the one that cleared. Make can run repeatedly on the same row: icons borrowed from the
 * shared pool stay in two arrays and are initialised anew. ReturnPoolIcon gives them back when the
 * row is destroyed.
 */
namespace Tomoshibi;

/// <summary>A quest with the party that went last and the one that cleared it.</summary>
public sealed class SortieHistoryContentCtrl : Component
{
    [Wired] Text m_AreaText = null!, m_LastPartyHeaderText = null!, m_ClearPartyHeaderText = null!;
    [Wired] Node[] m_LastPartyIconParents = [], m_ClearPartyIconParents = [];
    readonly cItemIconController?[] m_LastPartyIcons = new cItemIconController?[PartyVO.MAX_CHARA_NUM],
        m_ClearPartyIcons = new cItemIconController?[PartyVO.MAX_CHARA_NUM];

    protected override void Awake()
    {
        m_LastPartyHeaderText.Value = text_mast_Proxy.Get_string("SORTIE_HISTORY_DIALOG_LAST_PARTY_HEADER");
        m_ClearPartyHeaderText.Value = text_mast_Proxy.Get_string("SORTIE_HISTORY_DIALOG_CLEAR_PARTY_HEADER");
    }

    protected override void OnDestroy() => ReturnPoolIcon();

    public void Make(string chapter_id, string quest_id)
    {
        if (chapter_id.IsNullOrNullStringOrEmpty() || quest_id.IsNullOrNullStringOrEmpty())
            return;
        m_AreaText.Value = battle_quest_mast_Proxy.Get_battle_quest_VO_From_id(chapter_id, quest_id)?.quest_name ?? "";
        // The party lookups take the joined id, so chapter "3" with quest "12" asks for "3-12".
        // Without a room both lists are null and the places are hidden.
        var quest = $"{chapter_id}-{quest_id}";
        CharaIconSetting(SVO.continual_battle_room?.GetLastCharaIds(chapter_id, quest), m_LastPartyIcons, m_LastPartyIconParents);
        CharaIconSetting(SVO.continual_battle_room?.GetClearCharaIds(chapter_id, quest), m_ClearPartyIcons, m_ClearPartyIconParents);
    }

    /// <summary>Nobody, or an empty place, leaves a gap.</summary>
    public static void CharaIconSetting(List<string?>? ids, cItemIconController?[] icons, Node[] parents)
    {
        for (var i = 0; i < parents.Length; i++)
        {
            var id = ids?.ElementAtOrDefault(i);
            parents[i].Active = !id.IsNullOrNullStringOrEmpty();
            if (id.IsNullOrNullStringOrEmpty())
                continue;
            // Requests an icon when this place has no living one, otherwise reuses it. An emptied
            // place keeps its icon, hidden with its parent. The icons array must be at least as
            // long as parents, as both are indexed with i.
            var icon = icons[i].Alive() ?? (icons[i] = SA.m_ItemIconPoolCtrl.Request(parents[i]));
            icon.Initialize(cItemIconController.TYPE_CHARA, id, null, RarityType.UR, Element.NON,
                CharacterType.UNDEFINED, CharacterStatusType.None, "", CharaVO.STATUS_NORMAL, false);
            icon.SetActiveRarity(false);
        }
    }

    public void ReturnPoolIcon()
    {
        if (SA.m_ItemIconPoolCtrl == null)
            return;
        foreach (var icons in (cItemIconController?[][])[m_LastPartyIcons, m_ClearPartyIcons])
        {
            foreach (var icon in icons)
                SA.m_ItemIconPoolCtrl.Return(icon);
            // Forgets the returned icons, so that a later Make requests new ones instead of
            // drawing into icons the pool may have lent elsewhere.
            Array.Clear(icons);
        }
    }
}
