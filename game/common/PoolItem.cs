namespace Tomoshibi;

/// <summary>A pooled sprite and how many scene changes it may still wait for its next use.</summary>
public class PoolItem(object item)
{
    public object poolItem = item;
    public int lifespan = OutGameConst.itemPoolLife;

    public void IncrementLife()
    {
        if (lifespan < OutGameConst.itemPoolLife)
            lifespan++;
    }

    public void DecrementLife() => lifespan--;
}
