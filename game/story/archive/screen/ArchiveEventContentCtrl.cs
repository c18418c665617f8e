namespace Tomoshibi;

public sealed class ArchiveEventContentCtrl : ArchiveBannerContentCtrl;
