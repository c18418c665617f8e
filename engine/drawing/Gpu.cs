using System.Collections.Concurrent;
using SDL;
using Silk.NET.OpenGL;

namespace Tomoshibi.Engine;

/// <summary>The open graphics device, and what waits to be released on it.</summary>
static class Gpu
{
    internal enum Kind { Texture, Framebuffer, Renderbuffer, Program }

    static readonly ConcurrentQueue<(Kind Kind, uint Name, int Session)> released = new();

    internal static GL Api { get; private set; } = null!;
    internal static bool IsOpen { get; private set; }
    /// <summary>Names belong to one opening of the device; what was made in an earlier one has to be made again.</summary>
    internal static int Session { get; private set; }
    internal static string Name => IsOpen ? Api.GetStringS(StringName.Renderer) : "";

    internal static void Open()
    {
        Api = GL.GetApi(static name => SDL3.SDL_GL_GetProcAddress(name));
        Session++;
        IsOpen = true;
    }

    internal static void Close()
    {
        IsOpen = false;
        released.Clear();
    }

    /// <summary>From any thread, finalizers too.</summary>
    internal static void Release(Kind kind, uint name, int session)
    {
        if (name != 0)
            released.Enqueue((kind, name, session));
    }

    internal static void FreeReleased()
    {
        while (released.TryDequeue(out var item))
        {
            if (item.Session != Session)
                continue;
            switch (item.Kind)
            {
                case Kind.Texture: Api.DeleteTexture(item.Name); break;
                case Kind.Framebuffer: Api.DeleteFramebuffer(item.Name); break;
                case Kind.Renderbuffer: Api.DeleteRenderbuffer(item.Name); break;
                case Kind.Program: Api.DeleteProgram(item.Name); break;
            }
        }
    }
}
