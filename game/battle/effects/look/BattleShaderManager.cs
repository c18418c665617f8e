namespace Tomoshibi;

/// <summary>Which shader is the grey twin of which, and whether the world is grey now.</summary>
public sealed class BattleShaderManager : Component
{
    public sealed class ShaderList
    {
        public string m_BaseShader = "";
        public string m_MonoShader = "";
    }

    [Wired] List<ShaderList> m_ShaderList = [];
    [Wired(Optional = true)] string m_FrontFadeShaderOld = "", m_FrontFadeShader = "";

    /// <summary>Scenery that fades before whoever stands behind it; what was made for the old shader uses the new one.</summary>
    public Shader? FrontFadeShaderOld => Shader.Find(m_FrontFadeShaderOld);
    public Shader? FrontFadeShader => Shader.Find(m_FrontFadeShader);
    public SHADER_TYPE WorldShaderType { get; set; }

    public Shader? GetMonoShader(Shader baseShader) =>
        m_ShaderList.Find(pair => pair.m_BaseShader == baseShader.Name) is { } pair ? Shader.Find(pair.m_MonoShader) : null;
    public Shader? GetDefaultShader(Shader monoShader) =>
        m_ShaderList.Find(pair => pair.m_MonoShader == monoShader.Name) is { } pair ? Shader.Find(pair.m_BaseShader) : null;

    /// <summary>Several shaders may share a grey twin: the way back needs <paramref name="defaultShader"/> then.</summary>
    public static void SetMonoShader(Material material, Shader? defaultShader, SHADER_TYPE shaderType)
    {
        var battle = SQ_BattleCtrl.Instance;
        var manager = battle == null ? null : battle.ShaderManager;
        if (shaderType == SHADER_TYPE.MONOCHROME && manager != null && manager.GetMonoShader(defaultShader ?? material.Shader) is { } grey)
            material.Shader = grey;
        else if (shaderType == SHADER_TYPE.NORMAL && (defaultShader ?? (manager == null ? null : manager.GetDefaultShader(material.Shader))) is { } normal)
            material.Shader = normal;
    }
}
