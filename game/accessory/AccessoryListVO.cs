/*
 * Keeps the session's owned accessories; lookup scans the list, and a null or unknown id gives
 * null.
 */
namespace Tomoshibi;

/// <summary>The player's accessories.</summary>
public partial class AccessoryListVO
{
    public int sort_order;
    public List<AccessoryVO> accessory = [];

    public AccessoryVO? GetAccessoryVOByUqid(long? accessory_uqid) => accessory_uqid is { } id ? accessory.Find(owned => owned.accessory_uqid == id) : null;
}
