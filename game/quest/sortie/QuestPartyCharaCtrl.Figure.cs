/*
 * Borrows the small figure of a character, stands it in the place and gives it back. Loading ends
 * later, so the wanted id is noted first and Place compares each arriving figure with it. MakeInfo
 * has to run before this: it clears the wanted id, and an empty place refuses figures.
 */
namespace Tomoshibi;

/// <summary>The small figure that stands in the place.</summary>
public sealed partial class QuestPartyCharaCtrl
{
    const float MINI_CHARA_SIZE = 110f;

    [Wired] Node m_MiniCharaEmitter = null!;
    Node? shownFigure;
    /// <summary>Whose figure is wanted; one that comes later for somebody else is given back.</summary>
    string m_ExpectationCharaId = "";

    public void MakeMiniChara(int index, CharaVO? chara)
    {
        if (chara is not null)
            MakeMiniCharaByIdAndFileName(index, chara.chara_id, chara.MiniCharaFileName);
    }

    public void MakeMiniCharaByIdAndFileName(int index, string chara_id, string fileName)
    {
        // The same figure is already standing or on its way.
        if (chara_id == m_ExpectationCharaId)
            return;
        // Set before loading starts, because Place checks against it even if the answer comes at
        // once.
        m_ExpectationCharaId = chara_id;
        ReturnMiniChara();
        ResourceUtil.LoadMiniCharaLightByIdAndFileName(chara_id, fileName, figure => Place(figure, chara_id));
    }

    void Place(Node? figure, string id)
    {
        if (this == null || IsEmpty())
        {
            ReturnMiniChara();
            MiniCharaManagerCtrl.GiveBack(figure);
        }
        else if (id != m_ExpectationCharaId)
            MiniCharaManagerCtrl.GiveBack(figure);
        else
        {
            // If the place was reset and asked for the same character again, two figures with a
            // matching id arrive; the first goes back before the second stands.
            ReturnMiniChara();
            if (figure != null)
                Stand(figure, id);
        }
        if (this != null)
            SetLoaded(true);
    }

    void Stand(Node figure, string id)
    {
        shownFigure = figure;
        OutGameUtility.PlaceMiniChara(figure, m_MiniCharaEmitter, id, MINI_CHARA_SIZE);
        figure.Active = true;
        figure.Get<Skeleton>()?.Play(0, "stand", true);
    }

    void ReturnMiniChara()
    {
        MiniCharaManagerCtrl.GiveBack(shownFigure);
        // Forgotten after giving back, so that the same figure isn't returned twice.
        shownFigure = null;
    }
}
