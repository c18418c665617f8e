namespace Tomoshibi;

/// <summary>The server environments; the live one has no suffix on its preference keys.</summary>
public enum ServerDefineType
{
    Stage, Stage2, Stage3, Stage4, Stage5, Stage6, Stage7, Stage8, Stage9, Stage10,
    Dev3, Dev4, Dev5, Dev6, Staging2, Staging3, None, Live, Asia, Korea, Stage1, Stage11, Stage12,
}
