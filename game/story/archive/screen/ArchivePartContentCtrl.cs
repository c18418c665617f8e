/*
 * A banner row that adds nothing to what its base does.
 */
namespace Tomoshibi;

public sealed class ArchivePartContentCtrl : ArchiveBannerContentCtrl;
