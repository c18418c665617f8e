namespace Tomoshibi;

public partial class MiniCharaManagerCtrl
{
    public sealed class CacheInfo
    {
        public required Node Chara;
        public required bool IsFull;
        /// <summary>The larger, the later was its last use.</summary>
        public uint Priority;
    }
}
