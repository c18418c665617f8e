namespace Tomoshibi.Backend;

/// <summary>What a feature gives an account that is being made. Found by its type; the seeds don't know each other's order.</summary>
public interface IAccountSeed
{
    void Plant(Request request, AccountStart start);
}
