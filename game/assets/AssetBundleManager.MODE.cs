/*
 * Names the states that the manager's m_Mode moves through, along with the small enums its steps
 * use. Steps set the next mode by name, so the order of the names is not the order of the run.
 */
namespace Tomoshibi;

public partial class AssetBundleManager
{
    /// <summary>First the lists are brought in step with the server, from STANDBY on bundles are loaded. Those ending in Loop wait for an answer.</summary>
    public enum MODE
    {
        NONE, INIT,
        ABDList_Server_IsEnable, ABDList_Server_FindLocal, ABDList_Server_FindServer, ABDList_Server_FindServer_Loop, ABDList_Server_FindServer_Finish,
        ABDList_Server_FindServer_Error, ABDList_Server_Standby,
        ABFList_Server_IsEnable, ABFList_Server_Sub_IsEnable, ABFList_Server_Sub_FindLocal, ABFList_Server_Sub_FindServer, ABFList_Server_Sub_FindServer_Loop,
        ABFList_Server_Sub_FindServer_Finish, ABFList_Server_Sub_FindServer_Error, ABFList_Server_Standby,
        ABDList_Downloaded_IsEnable, ABDList_Downloaded_FindLocal, ABDList_Downloaded_AtFirst, ABDList_Downloaded_Standby,
        ABFList_Downloaded_IsEnable, ABFList_Downloaded_Sub_IsEnable,
        ABFList_Downloaded_Sub_FindLocal, ABFList_Downloaded_Sub_Invalid, ABFList_Downloaded_Standby,
        ABFList_Standby_List,
        STANDBY,
        ABQueus_IsFinish, ABQueus_FindLocalList, ABQueus_FindServerList, ABQueus_Error,
        ABQueus_FindLocalData, ABQueus_FindLocalData_Loop, ABQueus_FindLocalData_Finish, ABQueus_FindLocalData_Error,
        /// <summary>
        /// A written bundle goes to UpdateDlList first, and entering it in the lists then sets
        /// Finish.
        /// </summary>
        ABQueus_FindServerData, ABQueus_FindServerData_Loop, ABQueus_FindServerData_Finish, ABQueus_FindServerData_Error, ABQueus_FindServerData_UpdateDlList,
        ABQueus_ErrorDialog,
    }

    public enum enStatus { FAILURE, SUCCESS, _MAX }

    /// <summary>
    /// LOCAL has a folder's list read from the device, DOWNLOAD has it fetched at once because its
    /// hash differs from the folder's.
    /// </summary>
    public enum enUpdateList { READY, LOCAL, DOWNLOAD, ERROR }

    public enum enLoadMode { SERVER_ASSETBUNDLE, LOCAL_ASSET }
}
