namespace Tomoshibi;

public partial class PoolDictionaryCtrl
{
}
