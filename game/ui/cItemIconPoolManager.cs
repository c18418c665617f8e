namespace Tomoshibi;

public partial class cItemIconPoolManager : Component
{
    protected override void Awake() => SA.m_ItemIconPoolCtrl = this;

    public void Init(bool isBattle) { }
    public void ReturnAll(SQ prevSQ) { }
}
