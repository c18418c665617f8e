/*
 * Asks for the server's settings and replaces SVO.common_defines with a new CommonVO built from
 * the answer.
 */
namespace Tomoshibi;

/// <summary>The server's common settings.</summary>
public static class CommonProxy
{
    public static readonly BaseProxy m_GetStaticData = new();

    public static void GetStaticData() => m_GetStaticData.Ask("GetStaticData", [], static data => SVO.common_defines = new CommonVO(data));
}
