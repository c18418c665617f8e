/*
 * Shows which characteristics a quest recommends. Init hides the text and the icons, then shows
 * either the matching icons or the name of the first characteristic; a quest without
 * recommendations leaves both hidden.
 */
namespace Tomoshibi;

/// <summary>Whom one should take along.</summary>
public sealed class QuestInfoDialogRecommendElementViewCtrl : Component
{
    [Wired] Text m_RecommendCharacteristicText = null!;
    [Wired] List<Node> CharacteristicIconList = [];

    public void Init(QuestVO a_QuestVO)
    {
        m_RecommendCharacteristicText.Node.Active = false;
        foreach (var icon in CharacteristicIconList)
            icon.Active = false;
        if (a_QuestVO.m_battle_quest_mast_VO?.recommend_characteristic is not { Count: > 0 } wanted)
            return;
        if (a_QuestVO.IsDisplayIcon(wanted))
        {
            // Types count from 1 and icons from 0, so type 3 lights icon 2; a type without an icon
            // is passed over.
            foreach (var kind in wanted)
                if (CharacteristicIconList.ElementAtOrDefault((int)a_QuestVO.GetCharacteristicType(kind) - 1).Alive() is { } icon)
                    icon.Active = true;
            return;
        }
        m_RecommendCharacteristicText.Node.Active = true;
        m_RecommendCharacteristicText.Value = text_mast_Proxy.Get_string(((CharacteristicType)wanted[0]).ToString());
    }
}
