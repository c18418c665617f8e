namespace Tomoshibi;

/// <summary>A sheet of a person's souls, which are released one after another.</summary>
public partial class SoulSheetVO
{
    public const string SPECIAL_SHEET_TYPE = "special";
    public const int SPECIAL_SHEET_ID = 4;
    public const string SOUL_TYPE_STATUS = "sta";
    public const int SOUL_TYPE_STATUS_TECH = 4;

    [Answered] public int sheet_id;
    [Answered] public string? sheet_type;
    [Answered] public int release_sheet_rank;
    [Answered] public int release_sheet_rank_soul_point;
    [Answered] public int release_sheet_level;
    [Answered] public int release_sheet_level_soul_point;
    [Answered] public bool open;
    public string? comp_item_id;
    public int comp_item_type;
    public int comp_item_count;
    public string? comp_item_name;
    [Answered] public List<SoulRelease> soul_release = [];
    public chara_soul_sheet_mast_VO? m_chara_soul_sheet_mast_VO;

    public bool IsSpecialSheet() => sheet_type == SPECIAL_SHEET_TYPE;
    public bool IsSheetComplete() => soul_release.TrueForAll(static node => node.release);

    /// <summary>The group that the soul is in; empty when there is no such soul.</summary>
    public List<SoulRelease> GetSoulReleaseGroupForSoulId(string soul_id) =>
        soul_release.Find(node => node.soul_id == soul_id) is { } found ? GetSoulReleaseGroupForSoulGroupId(found.soul_group_id) : [];

    public List<SoulRelease> GetSoulReleaseGroupForSoulGroupId(string? soul_group_id) => soul_release.FindAll(node => node.soul_group_id == soul_group_id);

    /// <summary>The next to release, or the last when all are.</summary>
    public SoulRelease? GetNextReleaseGroupForSoulGroupId(string soul_group_id)
    {
        var group = GetSoulReleaseGroupForSoulGroupId(soul_group_id);
        return group.Find(static node => !node.release) ?? group.LastOrDefault();
    }

    public List<string> GetSoulGroupIDs() => soul_release.Select(static node => node.soul_group_id ?? "").Distinct().ToList();

    public void GetClientMaster(string a_chara_id) =>
        m_chara_soul_sheet_mast_VO = chara_soul_sheet_mast_Proxy.Get_chara_soul_sheet_mast_VO(a_chara_id, sheet_id);

    /// <summary>A soul on the sheet.</summary>
    [Answered]
    public class SoulRelease
    {
        /// <summary>Souls of one group are released in turn.</summary>
        public string? soul_group_id;
        public string? soul_id;
        public string? soul_type;
        public int release_rank;
        public int release_level;
        public int release_order;
        public string? item_info;
        public bool release;
    }
}
