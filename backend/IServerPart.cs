namespace Tomoshibi.Backend;

/// <summary>Another service on the same port, such as the content server or the platform's pages. Found by its type.</summary>
public interface IServerPart
{
    void Map(WebApplication app, GameServer server);
}
