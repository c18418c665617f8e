/*
 * Keeps the icon of each scroll cell in cell order and puts words behind the last person when some
 * people are hidden. UpdateNoDispIcon works out for each new list which cells the last person and
 * the words fall on. _updateItems then shows or removes the words after the base class has done
 * its update, because cells are used in turn and the same one may stand for somebody near the top.
 * The same loop switches the icons' effects by their place in the viewport.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>The grid of people. Where the player's filters hide some, the place behind the last one says so.</summary>
public sealed class cSortableCharaListScrollCtrl : TwoAxisInfiniteScroll
{
    /// <summary>Room behind the last line.</summary>
    [Wired(Optional = true)] float m_ScrollEndOffset;
    readonly List<cCharaIconCtrl> m_CharaIconCtrls = [];
    string m_LastCharaID = "";
    /// <summary>The cells of the last person and of the words behind; -1 without.</summary>
    int m_LastCharaObjIndex = -1, m_NoDisplayIconObjIndex = -1;
    int m_TotalListNumber;

    public IReadOnlyList<cCharaIconCtrl> CharaIconCtrls => m_CharaIconCtrls;

    /// <summary>After each new list.</summary>
    public void UpdateNoDispIcon(Node content, string firstId, string lastId, int total, bool isOwnLeftOut, int fixedCount)
    {
        m_LastCharaID = lastId;
        m_LastCharaObjIndex = m_NoDisplayIconObjIndex = -1;
        // The one left out counts as shown: with 30 owned and 29 listed the sum is 30, and no
        // words appear.
        m_TotalListNumber = total + (isOwnLeftOut ? 1 : 0);
        foreach (var icon in m_CharaIconCtrls)
            icon.ShowNoDisplayIcon(false);

        var first = m_CharaIconCtrls.FindIndex(icon => icon.Node.ActiveInScene && icon.CharaVO?.chara_id == firstId);
        // Both indices stay at -1 then, which IsEndInSight takes as no words. A fixedCount other
        // than 0 is compared in place of the number owned.
        if (first < 0 || m_TotalListNumber >= (fixedCount != 0 ? fixedCount : SVO.chara_list.chara.Count))
            return;
        // The last person is total - 1 cells after the first, going round. With 12 cells, 30
        // people and the first in cell 4, (30 + 4 - 1) % 12 gives 9, and the words go to cell 10.
        m_LastCharaObjIndex = (total + first - 1) % m_CharaIconCtrls.Count;
        m_NoDisplayIconObjIndex = (m_LastCharaObjIndex + 1) % m_CharaIconCtrls.Count;
        m_CharaIconCtrls[m_NoDisplayIconObjIndex]
            .SetNoDisplayText(string.Format(CultureInfo.InvariantCulture,
                text_mast_Proxy.Get_string("ACCESSORY_NODISPLAY_MESSAGE"), text_mast_Proxy.Get_string("PROPER_NOUN_HEROINE")));
        // The content grows only if the words begin a new line. With 4 to a line, cell 10 leaves 2
        // and the size stays; cell 8 leaves 0 and one line is added.
        if (m_NoDisplayIconObjIndex % SubAxisItemCount != 0)
            return;
        if (direction == Direction.Horizontal)
            content.SetSize(width: content.Size.X + ItemScaleX);
        else
            content.SetSize(height: content.Size.Y + ItemScaleY);
    }

    public void SetActive3DEffect(bool active, int index)
    {
        var icon = m_CharaIconCtrls[index];
        if (!active)
        {
            icon.Disable3DEffect();
            return;
        }
        // SetReviseGuideEffect starts the effect from the beginning, so without this test each
        // update would restart it.
        if (!icon.IsActiveReviseGuideEffect())
            icon.SetReviseGuideEffect();
        if (!icon.IsActiveSpecialEffect())
            icon.ActivateSpecialEffect();
    }

    protected override void _createItems(IInfiniteScrollSetup source)
    {
        base._createItems(source);
        // Filled in the order of m_ItemList, so that an index means the same cell in both.
        m_CharaIconCtrls.Clear();
        foreach (var item in m_ItemList)
            m_CharaIconCtrls.Add(item.Get<cCharaIconCtrl>()!);
    }

    protected override void _updateListItems(IInfiniteScrollSetup source, int max)
    {
        base._updateListItems(source, max);
        if (m_ScrollEndOffset != 0f)
            Node.SetSize(height: Node.Size.Y + m_ScrollEndOffset);
    }

    protected override void _updateItems()
    {
        base._updateItems();
        var hidden = IsEndInSight() ? m_NoDisplayIconObjIndex : -1;
        for (var i = 0; i < m_CharaIconCtrls.Count; i++)
        {
            var icon = m_CharaIconCtrls[i];
            // IsShowingNoDisp is false for a cell that is off, so this has to come before the
            // comparison.
            if (i == hidden)
                icon.Node.Active = true;
            // Called only on a change; a cell that no longer carries the words gets its person
            // back.
            if (icon.IsShowingNoDisp() != (i == hidden))
                icon.ShowNoDisplayIcon(i == hidden);
            // NONE leaves the effects as they are, IN lights them and any other state puts them
            // out.
            if (IsViewportConfig && icon.Node.Active && icon.IsAbleToActive3DEffect()
                && GetIconViewportState(icon.Node.Position) is not ICON_VIEWPORT_STATE.NONE and var state)
                SetActive3DEffect(state == ICON_VIEWPORT_STATE.IN, i);
        }
    }

    /// <summary>The last person stands in the cell that was worked out, and the next one lies behind it, not at the top of the list.</summary>
    bool IsEndInSight()
    {
        if (m_LastCharaObjIndex < 0 || m_NoDisplayIconObjIndex < 0 || m_LastCharaID.Length == 0 || m_TotalListNumber >= SVO.chara_list.chara.Count)
            return false;
        var last = m_CharaIconCtrls[m_LastCharaObjIndex];
        return last.CharaVO?.chara_id == m_LastCharaID && last.Node.ActiveInScene
            && m_CharaIconCtrls[m_NoDisplayIconObjIndex].Node.LocalPosition.Y <= last.Node.LocalPosition.Y;
    }
}
