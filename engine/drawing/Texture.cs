using System.Collections.Concurrent;
using System.Numerics;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;
using SkiaSharp;

namespace Tomoshibi.Engine;

/// <summary>
/// A picture on the graphics device: RGBA, clamped, bilinear.
/// It is unpacked and sent when it is first drawn; its memory goes when nothing refers to it.
/// </summary>
public class Texture
{
    /// <summary>Smaller copies by half; more would mix neighbours on an atlas.</summary>
    const int MostSteps = 2;
    const int SmallestWithCells = 4 * TextureCells.Size;

    /// <summary>Seconds that an unpacked picture waits for its first drawing. Many never come: the street by day is loaded in the evening too.</summary>
    const double Patience = 5.0;

    static readonly ConcurrentQueue<(WeakReference<Texture> Texture, double End)> waiting = new();

    readonly Lock gate = new();
    byte[]? file;
    byte[]? pixels;
    /// <summary>A file's rows on their way to the device. They are large and soon gone, so they stay out of the collected memory.</summary>
    nint rows;
    uint name;
    int session;
    int changedFrom = int.MaxValue, changedTo;
    bool? opaque;
    TextureCells? cells;
    bool isShrunk, hasSteps;

    public Texture(int width, int height)
    {
        Width = Math.Max(1, width);
        Height = Math.Max(1, height);
    }

    ~Texture()
    {
        Gpu.Release(Gpu.Kind.Texture, name, session);
        FreeRows();
    }

    public string Name { get; set; } = "";
    public int Width { get; protected set; }
    public int Height { get; protected set; }
    /// <summary>Its edges go on on the other side, for moving patterns.</summary>
    public bool Repeats { get; set; }

    /// <summary>One white pixel, for plain colours.</summary>
    public static Texture White { get; } = FromPixels(1, 1, [255, 255, 255, 255]);

    /// <summary>From rows of RGBA bytes, top row first.</summary>
    public static Texture FromPixels(int width, int height, ReadOnlySpan<byte> rgba)
    {
        if (rgba.Length != width * height * 4)
            throw new ArgumentException($"{rgba.Length} bytes for {width} x {height} pixels");
        var texture = new Texture(width, height);
        texture.SetPixels(0, 0, width, height, rgba);
        return texture;
    }

    /// <summary>What every graphics device takes, and what its memory holds.</summary>
    const int LongestSide = 8192;

    /// <summary>From PNG or JPEG bytes; null when they are no picture, or one that no device could show.</summary>
    public static Texture? Decode(ReadOnlySpan<byte> file)
    {
        if (!IsWhole(file))
            return null;
        var copy = file.ToArray();
        using var data = SKData.CreateCopy(copy);
        using var codec = SKCodec.Create(data);
        return codec is null || codec.Info.Width > LongestSide || codec.Info.Height > LongestSide ? null
            : new Texture(codec.Info.Width, codec.Info.Height) { file = copy };
    }

    /// <summary>Takes over a picture that is drawn with premultiplied colours, as Skia does.</summary>
    public static Texture FromBitmap(SKBitmap bitmap)
    {
        using var converted = bitmap.ColorType == SKColorType.Rgba8888 && bitmap.AlphaType == SKAlphaType.Premul ? null : bitmap.Copy(SKColorType.Rgba8888);
        var source = converted ?? bitmap;
        var texture = new Texture(source.Width, source.Height) { pixels = source.GetPixelSpan().ToArray() };
        texture.Touch(0, texture.Height);
        return texture;
    }

    /// <summary>Replaces a part, given from the upper left, by rows of RGBA bytes.</summary>
    public void SetPixels(int left, int top, int width, int height, ReadOnlySpan<byte> rgba)
    {
        if (left < 0 || top < 0 || left + width > Width || top + height > Height)
            throw new ArgumentOutOfRangeException(nameof(left), "outside the texture");
        lock (gate)
        {
            var all = Unpack() ?? (pixels = new byte[Width * Height * 4]);
            for (var y = 0; y < height; y++)
            {
                var target = all.AsSpan(((top + y) * Width + left) * 4, width * 4);
                Premultiply(rgba.Slice(y * width * 4, width * 4), target);
            }
            file = null;
            Touch(top, top + height);
        }
    }

    public byte[] EncodePng()
    {
        lock (gate)
        {
            var all = Pixels() ?? new byte[Width * Height * 4];
            using var image = SKImage.FromPixelCopy(new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Premul), all);
            using var data = image.Encode(SKEncodedImageFormat.Png, 100);
            return data.ToArray();
        }
    }

    /// <summary>Opacity of one pixel from 0 to 1, counted from the lower left.</summary>
    public float AlphaAt(int x, int y) => ColorAt(x, y).A;

    /// <summary>Colour of one pixel, counted from the lower left; clear outside.</summary>
    public Color ColorAt(int x, int y)
    {
        if (x < 0 || y < 0 || x >= Width || y >= Height)
            return Color.Clear;
        lock (gate)
        {
            if (Pixels() is not { } all)
                return Color.Clear;
            var pixel = all.AsSpan(((Height - 1 - y) * Width + x) * 4, 4);
            var alpha = Math.Max(1f, pixel[3]);
            return new(pixel[0] / alpha, pixel[1] / alpha, pixel[2] / alpha, pixel[3] / 255f);
        }
    }

    /// <summary>The same picture at half the size, for where it is drawn small: smoother, and much less to read. An odd last row or column is lost.</summary>
    internal Texture Halved()
    {
        var half = new Texture(Width / 2, Height / 2) { Name = Name };
        lock (gate)
        {
            var all = Read();
            if (all.IsEmpty)
                return half;
            var small = new byte[half.Width * half.Height * 4];
            var row = Width * 4;
            for (var y = 0; y < half.Height; y++)
                for (var x = 0; x < half.Width * 4; x++)
                {
                    var from = y * 2 * row + x / 4 * 8 + x % 4;
                    small[y * half.Width * 4 + x] = (byte)((all[from] + all[from + 4] + all[from + row] + all[from + row + 4] + 2) / 4);
                }
            half.pixels = small;
            half.Touch(0, half.Height);
            FreeRows();
        }
        GC.KeepAlive(this);
        return half;
    }

    /// <summary>Unpacks the file now, for instance on another thread, so that its first drawing costs nothing.</summary>
    public void Prepare()
    {
        if (!Gpu.IsOpen)
            return;
        lock (gate)
            if (name == 0)
                opaque ??= FindOpaque();
        GC.KeepAlive(this);
    }

    /// <summary>What has waited in vain is unpacked again when it is drawn after all.</summary>
    internal static void FreeUnseen()
    {
        while (waiting.TryPeek(out var first) && first.End < Clock.RealTime && waiting.TryDequeue(out _))
            if (first.Texture.TryGetTarget(out var texture))
                lock (texture.gate)
                    texture.FreeRows();
    }

    /// <summary>Rises when its content changes.</summary>
    internal int Version { get; set; }

    /// <summary>Nothing shows through it, so it needs no blending.</summary>
    internal virtual bool IsOpaque
    {
        get
        {
            if (opaque is { } known)
                return known;
            lock (gate)
                opaque = known = FindOpaque();
            GC.KeepAlive(this);
            return known;
        }
    }

    /// <summary>Null for what is too small to be worth it, or has no holes.</summary>
    internal TextureCells? Cells
    {
        get
        {
            if (cells is not null || Width < SmallestWithCells || Height < SmallestWithCells || IsOpaque || this is RenderTexture)
                return cells;
            lock (gate)
            {
                var all = Read();
                cells = all.IsEmpty ? null : new(Width, Height, all);
            }
            GC.KeepAlive(this);
            return cells;
        }
    }

    /// <summary>Scale and offset that lead from coordinates counted from the lower left to those of the device.</summary>
    internal virtual Vector4 UvMap => new(1, -1, 0, 1);

    /// <summary>The device's name for it; sends what has changed.</summary>
    internal virtual uint Bind()
    {
        var isSent = name != 0 && session == Gpu.Session && changedTo == 0;
        if (!isSent)
            lock (gate)
                Send();
        if (isShrunk && !(isSent && hasSteps))
            MakeSteps();
        return name;
    }

    /// <summary>It is drawn much smaller than it is. From then on it has smaller copies, or thin lines would break up.</summary>
    internal virtual void Shrink()
    {
        if (isShrunk)
            return;
        isShrunk = true;
        hasSteps = false;
        Version++;
    }

    internal bool IsShrunk => isShrunk;

    void MakeSteps()
    {
        var gl = Gpu.Api;
        gl.ActiveTexture(TextureUnit.Texture0);
        gl.BindTexture(TextureTarget.Texture2D, name);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMaxLevel, MostSteps);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)TextureMinFilter.LinearMipmapNearest);
        // Down to half its size the texture itself still looks sharper.
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureLodBias, -0.5f);
        gl.GenerateMipmap(TextureTarget.Texture2D);
        hasSteps = true;
    }

    /// <summary>Premultiplied RGBA rows from the top; null while nothing was ever put in.</summary>
    protected virtual byte[]? Pixels() => Unpack();

    unsafe void Send()
    {
        var made = name == 0 || session != Gpu.Session;
        opaque ??= FindOpaque();
        var all = Read();
        var gl = Gpu.Api;
        if (made)
        {
            name = gl.GenTexture();
            session = Gpu.Session;
        }
        gl.ActiveTexture(TextureUnit.Texture0);
        gl.BindTexture(TextureTarget.Texture2D, name);
        gl.PixelStore(PixelStoreParameter.UnpackAlignment, 4);
        fixed (byte* start = all)
        {
            if (made)
            {
                Configure(gl, Repeats);
                gl.TexImage2D(TextureTarget.Texture2D, 0, InternalFormat.Rgba8, (uint)Width, (uint)Height, 0, PixelFormat.Rgba, PixelType.UnsignedByte, start);
            }
            else if (!all.IsEmpty)
            {
                gl.TexSubImage2D(TextureTarget.Texture2D, 0, 0, changedFrom, (uint)Width, (uint)(changedTo - changedFrom),
                    PixelFormat.Rgba, PixelType.UnsignedByte, start + changedFrom * Width * 4);
            }
        }
        changedFrom = int.MaxValue;
        changedTo = 0;
        if (file is not null)
            pixels = null;
        FreeRows();
        GC.KeepAlive(this);
    }

    internal static void Configure(GL gl, bool repeats)
    {
        var wrap = (int)(repeats ? TextureWrapMode.Repeat : TextureWrapMode.ClampToEdge);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapS, wrap);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapT, wrap);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)TextureMinFilter.Linear);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMagFilter, (int)TextureMagFilter.Linear);
    }

    void Touch(int from, int to)
    {
        changedFrom = Math.Min(changedFrom, from);
        changedTo = Math.Max(changedTo, to);
        opaque = null;
        cells = null;
        Version++;
    }

    unsafe byte[]? Unpack()
    {
        if (pixels is not null || file is null)
            return pixels;
        var unpacked = new byte[Width * Height * 4];
        fixed (byte* start = unpacked)
            Unpack(file, (nint)start);
        return pixels = unpacked;
    }

    /// <summary>All rows, for a short look; empty while nothing was ever put in.</summary>
    unsafe ReadOnlySpan<byte> Read()
    {
        if (pixels is not null || file is null)
            return pixels;
        if (rows == 0)
        {
            rows = (nint)NativeMemory.AllocZeroed((nuint)Width * (nuint)Height * 4);
            Unpack(file, rows);
            waiting.Enqueue((new(this), Clock.RealTime + Patience));
        }
        return new((void*)rows, Width * Height * 4);
    }

    unsafe void FreeRows()
    {
        NativeMemory.Free((void*)rows);
        rows = 0;
    }

    void Unpack(byte[] packed, nint start)
    {
        using var data = SKData.CreateCopy(packed);
        using var codec = SKCodec.Create(data);
        var result = codec.GetPixels(new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Premul), start);
        if (result is not SKCodecResult.Success)
            Log.Warning($"picture {Name}: {result}");
    }

    bool FindOpaque()
    {
        var all = Read();
        for (var i = 3; i < all.Length; i += 4)
            if (all[i] != 255)
                return false;
        return all.Length > 0;
    }

    static void Premultiply(ReadOnlySpan<byte> source, Span<byte> target)
    {
        for (var i = 0; i < source.Length; i += 4)
        {
            var alpha = source[i + 3];
            if (alpha == 255)
            {
                source.Slice(i, 4).CopyTo(target[i..]);
                continue;
            }
            target[i] = (byte)((source[i] * alpha + 127) / 255);
            target[i + 1] = (byte)((source[i + 1] * alpha + 127) / 255);
            target[i + 2] = (byte)((source[i + 2] * alpha + 127) / 255);
            target[i + 3] = alpha;
        }
    }

    /// <summary>A picture that was cut off still has a good beginning, so its end is looked at too.</summary>
    static bool IsWhole(ReadOnlySpan<byte> file)
    {
        if (file.Length < 16)
            return false;
        if (file[0] == 0x89 && file[1..4].SequenceEqual("PNG"u8))
            return file.LastIndexOf("IEND"u8) >= 0;
        if (file[0] == 0xFF && file[1] == 0xD8)
            return file.LastIndexOf((ReadOnlySpan<byte>)[0xFF, 0xD9]) >= 0;
        return false;
    }
}
