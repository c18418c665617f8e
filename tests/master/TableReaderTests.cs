/*
 * Checks the way of a table from CSV text to typed rows. TableReader.ReadText fills a TableSource
 * and reports faults with their line, Pack turns the source into bytes, and PackedTable.Read turns
 * those into rows of the type asked for; Of gives the rows without packing.
 */
using Tomoshibi.Tables;

namespace Tomoshibi.Tests;

public sealed class TableReaderTests
{
    [Theory]
    [InlineData("item_id,colour\na,b", 1, "no column \"colour\"")]
    [InlineData("item_id,rarity,rarity\na,1,2", 1, "named twice")]
    [InlineData("item_id,rarity\na,30\nb,-1", 3, "\"-1\" is no UInt32")]
    [InlineData("item_id,rarity\na,1.5", 2, "\"1.5\" is no UInt32")]
    [InlineData("item_id,name\n\"a\",\"two\nlines\"\nb", 4, "1 cells for 2 columns")]
    [InlineData("item_id,name\na,\"open", 2, "never closes")]
    [InlineData("item_id,name\na,\"x\"y", 2, "follows a closing quote")]
    [InlineData("", 1, "must name the columns")]
    public void What_is_wrong_is_named_with_its_line(string text, int line, string message)
    {
        var findings = new List<Finding>();
        TableReader.ReadText(new("item_mast", typeof(item_mast_VO)), "items.csv", text, findings);

        Assert.Contains(findings, finding => finding.Line == line && finding.Message.Contains(message));
    }

    [Fact]
    public void Every_kind_of_column_survives_authoring_and_packing()
    {
        using var _ = new Culture("de-DE");
        var table = new TableSource("chara_image_position_mast", typeof(chara_image_position_mast_VO));
        TableReader.ReadText(table, "",
            "chara_id,emote_position,emote_scale,face_position_pacentage\r\n\"a \"\"b\"\", c\",\"-3, 4\",1.5,\"0.25,1\"\r\nlast,,,\r\n", []);
        var other = new TableSource("event_point_reward_mast", typeof(event_point_reward_mast_VO));
        TableReader.ReadText(other, "", "event_id,event_point\ne,18446744073709551615", []);

        // After the round trip doubled quotes are single again, a comma within quotes has stayed
        // in its cell, and the empty cells of "last" have become 0 and an empty list.
        var rows = PackedTable.Read<chara_image_position_mast_VO>(table.Pack());
        Assert.Equal("a \"b\", c", rows[0].chara_id);
        Assert.Equal([-3, 4], rows[0].emote_position);
        Assert.Equal(1.5f, rows[0].emote_scale);
        Assert.Equal([0.25f, 1f], rows[0].face_position_pacentage);
        Assert.Equal(("last", 0f, 0), (rows[1].chara_id, rows[1].emote_scale, rows[1].emote_position.Count));
        Assert.Equal(ulong.MaxValue, PackedTable.Read<event_point_reward_mast_VO>(other.Pack()).Single().event_point);
    }

    [Fact]
    public void A_row_for_several_keys_is_written_once()
    {
        var table = new TableSource("chara_voice_mast", typeof(chara_voice_mast_VO));
        TableReader.ReadText(table, "", "chara_id,voice_id,message\nc1|cos1,v1|v2,a|b", []);

        // Two keys in each of two cells make four rows, with the first column varying slowest. The
        // bar does not split every column: message keeps "a|b" whole.
        Assert.Equal("c1 v1,c1 v2,cos1 v1,cos1 v2", string.Join(',', table.Of<chara_voice_mast_VO>().Select(static row => $"{row.chara_id} {row.voice_id}")));
        Assert.All(table.Of<chara_voice_mast_VO>(), static row => Assert.Equal("a|b", row.message));
    }

    [Fact]
    public void A_program_reads_content_that_has_other_columns_and_refuses_other_bytes()
    {
        var offer = new TableSource("exchange_mast", typeof(exchange_mast_VO));
        TableReader.ReadText(offer, "", "id,name,event_flg\nx,lamp,true", []);

        // Columns are matched by name: name carries over from the exchange row, and item_id, for
        // which the bytes have no column, is empty rather than null.
        var read = PackedTable.Read<item_mast_VO>(offer.Pack()).Single();
        Assert.Equal(("lamp", ""), (read.name, read.item_id));
        Assert.Throws<InvalidDataException>(() => PackedTable.Read<item_mast_VO>([1, 2, 3]));
        // A single missing byte at the end is refused too, even for the right row type.
        Assert.Throws<InvalidDataException>(() => PackedTable.Read<exchange_mast_VO>(offer.Pack()[..^1]));
    }
}
