/*
 * Adds up released and total souls over the open sheets and writes them as two texts, such as 7
 * and /24. An ordinary sheet counts single souls, a special one counts groups. Make and UpdateInfo
 * do the same full recount, so nothing is carried over between calls.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>How many souls are released, of those on the open sheets.</summary>
public sealed class CharacterReviseNumCtrl : BaseUI
{
    [Wired] Text m_ReviseNum = null!, m_ReviseNumMax = null!;

    public void Make(List<SoulSheetVO> sheets) => UpdateInfo(sheets);

    /// <summary>Souls that follow one another on the special sheet count as one.</summary>
    public void UpdateInfo(List<SoulSheetVO> sheets)
    {
        var (released, total) = (0, 0);
        foreach (var sheet in sheets.Where(static sheet => sheet.open))
            if (sheet.IsSpecialSheet())
            {
                var groups = sheet.GetSoulGroupIDs();
                total += groups.Count;
                // A group of three with two released adds 1 to the total and nothing here.
                released += groups.Count(group => IsSpecialSheetSoulRelease(sheet.GetSoulReleaseGroupForSoulGroupId(group)));
            }
            else
            {
                // The total comes from the master row, where a,b,c makes 3; a sheet without a row
                // adds 0.
                total += sheet.m_chara_soul_sheet_mast_VO?.soul_id.Split(',').Length ?? 0;
                released += sheet.soul_release.Count(static soul => soul.release);
            }
        m_ReviseNum.Value = released.ToString(CultureInfo.InvariantCulture);
        m_ReviseNumMax.Value = string.Format(CultureInfo.InvariantCulture, "/{0}", total);
    }

    public static bool IsSpecialSheetSoulRelease(List<SoulSheetVO.SoulRelease> group) => group.TrueForAll(static soul => soul.release);
}
