using System.Globalization;

namespace Tomoshibi;

/// <summary>The parts of the journey. One alone is never listed: its chapters are shown at once.</summary>
public sealed class ArchivePartListCtrl : ArchiveBannerListCtrl<ArchivePartVO>
{
    protected override string BannerFolder => "Server_Asset/Event/NormalQuestPartButton";
    protected override (string Id, string Address) BannerOf(ArchivePartVO record) => (record.part_no.ToString(CultureInfo.InvariantCulture), record.image_url);

    public void Init(List<ArchivePartVO> parts, Action<ArchivePartVO> partContentCallback) => Load(parts.Count > 1 ? parts : [], partContentCallback);
}
