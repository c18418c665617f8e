/*
 * Tests what the client keeps on the device: encrypted files, the texts for file sizes, parsed
 * JSON and the list of asset bundles. The tests are independent of each other and need no stage.
 */
namespace Tomoshibi.Tests;

public sealed class StoredFileTests
{
    /// <summary>
    /// The content is filled up to the next multiple of 16, with a whole block more if it already
    /// is one, and 48 bytes are added. So 15 gives 16 + 48 = 64, 16 gives 32 + 48 = 80 and 1000
    /// gives 1008 + 48 = 1056.
    /// </summary>
    [Theory]
    [InlineData(0, 64)]
    [InlineData(15, 64)]
    [InlineData(16, 80)]
    [InlineData(1000, 1056)]
    public void An_encrypted_file_gives_back_its_content(int size, int stored)
    {
        var content = Enumerable.Range(0, size).Select(static i => (byte)i).ToArray();
        byte[] Write()
        {
            var target = new MemoryStream();
            using (var stream = new CryptoFileStream(target, AssetBundleExtensions.PHRASE))
                stream.Write(content);
            return target.ToArray();
        }

        var (first, second) = (Write(), Write());
        Assert.Equal(stored, first.Length);
        // The same content must not give the same bytes twice, yet both files have to be readable,
        // here without handing the phrase to the reader.
        Assert.NotEqual(first, second);
        foreach (var file in (byte[][])[first, second])
        {
            using var stream = new CryptoFileStream(new MemoryStream(file, writable: false), null);
            var read = new MemoryStream();
            stream.CopyTo(read);
            Assert.Equal(content, read.ToArray());
        }
    }

    /// <summary>
    /// Rounding up can lead into the next unit: one byte below 1 MB is shown as 1MB, not as 1024KB.
    /// A single byte is about 0.00098 KB and becomes 0.01KB, the smallest step shown.
    /// </summary>
    [Theory]
    [InlineData(1L << 30, "1GB")]
    [InlineData(3L << 29, "1.5GB")]
    [InlineData((1L << 30) - 1, "1GB")]
    [InlineData(5 << 20, "5MB")]
    [InlineData((1 << 20) - 1, "1MB")]
    [InlineData(500 << 10, "500KB")]
    [InlineData(1, "0.01KB")]
    [InlineData(0, "0KB")]
    public void Sizes_are_rounded_up(long bytes, string text) => Assert.Equal(text, StorageUtil.GetStringConvert(bytes));

    [Fact]
    public void Numbers_are_read_as_the_smallest_type_that_holds_them() =>
        Assert.Equal([int.MaxValue, int.MaxValue + 1L, 1.5f, 1e300, null, "1"],
            Assert.IsType<List<object?>>(JSONUtil.Parse("[2147483647, 2147483648, 1.5, 1e300, null, \"1\"]")));

    [Fact]
    public void A_list_on_the_device_becomes_the_servers_once_it_has_every_bundle()
    {
        static clsAssetBundleFileList List(string hash, params string[] names) =>
            new()
            {
                _sHashCode = hash,
                _lAssetBundleFileLists = [.. names.Select(static name => new clsAssetBundleFile { _sName = name[..1], _sHashCode = name })]
            };

        var server = List("new", "a1", "b1");
        // The server has a1 and b1. A missing b or one with another hash (b2) leaves the own list
        // as it is, while a surplus x does no harm. In the last case the list hash already agrees,
        // so the bundles don't matter.
        foreach (var (own, becomes) in new[] { (List("", "a1"), false), (List("", "a1", "b2"), false),
            (List("", "x1", "a1", "b1"), true), (List("new", "x1", "y1"), true) })
        {
            Assert.Equal(becomes, own.mfCompareAndUpdate(server));
            Assert.Equal(becomes ? "new" : "", own._sHashCode);
        }
    }
}
