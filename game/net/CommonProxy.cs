/*
 * Stores the fetched settings before the finish flag is set; an error sets the flag too but leaves
 * the former settings in place.
 */
namespace Tomoshibi;

/// <summary>The server's common settings.</summary>
public static class CommonProxy
{
    public static readonly BaseProxy m_GetStaticData = new();

    public static void GetStaticData() => m_GetStaticData.Call("GetStaticData", [], data =>
    {
        SVO.common_defines = new CommonVO(data ?? []);
        m_GetStaticData.m_callback_task_finish = true;
    }, _ => m_GetStaticData.m_callback_task_finish = true);
}
