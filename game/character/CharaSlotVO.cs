namespace Tomoshibi;

/// <summary>A place for an accessory.</summary>
public partial class CharaSlotVO
{
    public int no = 1;
    public string type = "skl";
    public long? accessory_uqid;
    public string? accessory_id = "r00001";
    public int? level;
    public int? limit_over;
    /// <summary>The player's own accessory, or one made after the slot's words for somebody else's; null in an empty slot.</summary>
    public AccessoryVO? accessory_vo = new();

    public void GetClientMaster(CharaVO? charaVO)
    {
        accessory_vo = SVO.accessory_list.GetAccessoryVOByUqid(accessory_uqid);
        if (accessory_vo is not null || string.IsNullOrEmpty(accessory_id))
            return;

        accessory_vo = new()
        {
            accessory_id = accessory_id,
            level = level ?? 0,
            equip_chara_group_id_normal = charaVO?.chara_group_id,
            limit_over = (uint)(limit_over ?? 0),
        };
        accessory_vo.GetClientMaster();
    }

    public void SetEmpty(int _no, string _type)
    {
        no = _no;
        type = _type;
        accessory_uqid = 0;
        accessory_id = null;
        level = 0;
        limit_over = 0;
        accessory_vo = null;
    }
}
