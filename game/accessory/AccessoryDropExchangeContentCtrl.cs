namespace Tomoshibi;

public sealed class AccessoryDropExchangeContentCtrl : Component
{
}
