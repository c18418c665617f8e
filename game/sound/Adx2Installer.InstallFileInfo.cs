namespace Tomoshibi;

public partial class Adx2Installer
{
    /// <summary>One line of the list of downloadable sounds.</summary>
    public sealed record InstallFileInfo(string RelativePath, string Hash, string Size);
}
