using OggVorbisEncoder;

namespace Tomoshibi.Content.Sounds;

/// <summary>Encodes; the same samples give the same bytes.</summary>
static class VorbisFile
{
    /// <summary>What a decoder drops at the beginning.</summary>
    const int Lead = 1024;
    const int Part = 1024;
    /// <summary>
    /// The same for everything: the encoder mixes up its tables when one process asks for several, and below this one channel comes out broken.
    /// </summary>
    const float Quality = 0.5f;

    static readonly VorbisInfo[] infos = [Prepare(channels: 1), Prepare(channels: 2)];

    static VorbisInfo Prepare(int channels)
    {
        var info = VorbisInfo.InitVariableBitRate(channels, Recording.Rate, Quality);
        // The first state fills tables that the others only read, and so several can be made at once.
        ProcessingState.Create(info);
        return info;
    }

    public static byte[] Encode(Recording sound)
    {
        var file = new MemoryStream();
        var stream = new OggStream(1);
        var info = infos[sound.Channels.Length - 1];
        stream.PacketIn(HeaderPacketBuilder.BuildInfoPacket(info));
        stream.PacketIn(HeaderPacketBuilder.BuildCommentsPacket(new Comments()));
        stream.PacketIn(HeaderPacketBuilder.BuildBooksPacket(info));
        WritePages(stream, file, force: true);

        var state = ProcessingState.Create(info);
        state.WriteData([.. sound.Channels.Select(_ => new float[Lead])], Lead);
        for (var at = 0; at < sound.Length; at += Part)
        {
            var count = Math.Min(Part, sound.Length - at);
            state.WriteData([.. sound.Channels.Select(channel => channel[at..(at + count)])], count);
            WritePackets(state, stream, file);
        }
        state.WriteEndOfStream();
        WritePackets(state, stream, file);
        WritePages(stream, file, force: true);
        return file.ToArray();
    }

    static void WritePackets(ProcessingState state, OggStream stream, Stream file)
    {
        while (!stream.Finished && state.PacketOut(out var packet))
        {
            stream.PacketIn(packet);
            WritePages(stream, file, force: false);
        }
    }

    static void WritePages(OggStream stream, Stream file, bool force)
    {
        while (stream.PageOut(out var page, force))
        {
            file.Write(page.Header);
            file.Write(page.Body);
        }
    }
}
