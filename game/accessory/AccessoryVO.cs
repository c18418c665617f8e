namespace Tomoshibi;

public partial class AccessoryVO
{
    public long accessory_uqid;
    public DateTime get_time;
    public int current_power;
    public int current_attack;
    public int element;
    public accessory_mast_VO? m_accessory_mast_VO;
}
