namespace Tomoshibi;

public partial class cItemIconPoolManager : Component
{
    public void Init(bool isBattle) { }
    public void ReturnAll(SQ prevSQ) { }
}
