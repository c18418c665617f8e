/*
 * Checks how XML screen files become trees of nodes, how the wired fields of components are
 * filled, how live trees are copied, and which faults Templates.Check reports. Each case writes
 * its files with Write into a temporary folder that Resources.Folder points to, then reads them
 * through Templates, Scenes or a FolderAssets. LampCtrl is the component being filled; its Awake
 * notes what it finds, which shows whether the filling came first. Resources.Folder is static and
 * outlives a test, so Dispose has to put it back.
 */
namespace Tomoshibi.Tests;

/// <summary>Stands for a screen's controller: every kind of field that a screen file can fill.</summary>
public sealed class LampCtrl : Component
{
    public enum LIGHT { OUT, LOW, FULL }

    public sealed class Step
    {
        public float m_Wait;
        public Node? m_Target;
        public LIGHT m_Light;
        public Vector2[] m_Way = [];
    }

    public struct Range
    {
        public int Min;
        public int Max;
    }

    /// <summary>
    /// Not optional: the check answers a LampCtrl without it with "m_Label is left empty".
    /// </summary>
    [Wired] internal Text m_Label = null!;
    [Wired(Optional = true)] internal Color m_Color = Color.White;
    [Wired(Optional = true)] internal List<Step> m_Steps = [];
    [Wired(Optional = true)] internal Image[] m_Marks = [];
    [Wired(Optional = true)] internal Node? m_Row;
    [Wired(Optional = true)] internal Range m_Range;
    /// <summary>
    /// Wired, yet not carried over: the copying test sets it on the live object and expects null in
    /// the copy.
    /// </summary>
    [Wired(Optional = true)] internal Action? m_Never;
    /// <summary>
    /// Carries no Wired, so a file that names it is reported, and a copy begins at 0 though its
    /// model held 5.
    /// </summary>
    internal int m_Count;
    internal string m_SeenAtWaking = "";

    /// <summary>
    /// Reads m_Label without a null check, so waking before the fields are filled would throw.
    /// </summary>
    protected override void Awake() => m_SeenAtWaking = m_Label.Value;
}

public sealed class TemplateTests : Stage
{
    /// <summary>
    /// A hash leads to an object in the same file, by name or path; m_Row has none and names
    /// another file. The include gives the part's root its own name and place, and the Label inside
    /// it changes the text of the part's Label.
    /// </summary>
    const string Lamp = """
        <object name="Lamp" anchor="top-right" at="-20,-30" size="200,80" layer="UI">
          <LampCtrl m_Label="#Label" m_Color="#FF8A5C80" m_Marks="#MarkA, #MarkB" m_Row="parts/row">
            <m_Steps>
              <item m_Wait="0.5" m_Target="#Close/Label" m_Light="FULL" m_Way="1,2; 3,4"/>
              <item m_Wait="2"/>
            </m_Steps>
            <m_Range Min="-3" Max="7"/>
          </LampCtrl>
          <object name="Label" anchor="fill" offsets="4,5,6,7"><Text value="灯火" size="30" color="gold"/></object>
          <object name="MarkA"><Image/></object>
          <object name="MarkB" active="false"><Image fillAmount="0.25"/></object>
          <include name="Close" file="parts/button" at="9,9">
            <object name="Label"><Text value="閉じる"/></object>
          </include>
        </object>
        """;
    const string Button = """
        <object size="64,64" at="1,1">
          <Button target="#Face"/>
          <object name="Face"><Image/></object>
          <object name="Label"><Text value="?" size="20"/></object>
        </object>
        """;
    const string Row = """<object name="Row"><Image/></object>""";

    readonly string folder = Directory.CreateTempSubdirectory("screens-").FullName;
    /// <summary>
    /// Field initialisers run before the constructors, so this is still the folder from before the
    /// test.
    /// </summary>
    readonly string folderBefore = Resources.Folder;

    public TemplateTests()
    {
        Resources.Folder = folder;
        Write("test/parts/button", Button);
        Write("test/parts/row", Row);
    }

    public override void Dispose()
    {
        // Put back before the deletion, so that Resources.Folder does not name a folder that is
        // gone.
        Resources.Folder = folderBefore;
        Directory.Delete(folder, recursive: true);
        base.Dispose();
    }

    [Fact]
    public void A_template_fills_its_fields_and_each_copy_refers_to_itself()
    {
        Write("test/lamp", Lamp);
        // The leading "test/" is no part of the name: test/lamp is found as "lamp",
        // test/parts/button as "parts/button".
        var template = Templates.Find("lamp")!;
        var parent = new Node("Parent") { SizeDelta = new(1000, 500) };
        var first = Node.Copy(template, parent);
        var lamp = first.Get<LampCtrl>()!;

        Assert.Equal(("Lamp(Clone)", "UI", "灯火"), (first.Name, first.Find("Close/Face")!.Layer, lamp.m_SeenAtWaking));
        // The parent's upper right corner lies (500, 250) from its middle, and "at" adds (-20,
        // -30).
        Assert.Equal(new Vector3(480, 220, 0), first.LocalPosition);
        // The offsets are taken off both sides: 200 - 4 - 6 = 190 and 80 - 5 - 7 = 68.
        Assert.Equal(new Vector2(190, 68), lamp.m_Label.Node.Size);
        Assert.Equal((30, Color.FromBytes(0xF2, 0xB4, 0x41)), (lamp.m_Label.Size, lamp.m_Label.Color));
        Assert.Equal(Color.FromBytes(0xFF, 0x8A, 0x5C, 0x80), lamp.m_Color);
        Assert.Equal((-3, 7), (lamp.m_Range.Min, lamp.m_Range.Max));
        Assert.Equal(0.25f, lamp.m_Marks[1].FillAmount);
        // A reference to a file yields the template itself, not a copy of it.
        Assert.Same(Templates.Find("parts/row"), lamp.m_Row);
        Assert.Equal((2, 0.5f, LampCtrl.LIGHT.FULL, new Vector2(3, 4)),
            (lamp.m_Steps.Count, lamp.m_Steps[0].m_Wait, lamp.m_Steps[0].m_Light, lamp.m_Steps[0].m_Way[1]));
        var close = first.Find("Close")!;
        // References in list items and in the included part must lead into this very copy, not
        // back into the template.
        Assert.Same(close.Find("Label"), lamp.m_Steps[0].m_Target);
        Assert.Same(close.Find("Face")!.Get<Image>(), close.Get<Button>()!.Target);
        Assert.Equal(("閉じる", new Vector2(9, 9)), (close.Find("Label")!.Get<Text>()!.Value, close.AnchoredPosition));

        // A copy of a live object has its present values, shares nothing with it, and starts anew in all that is not wired.
        lamp.m_Label.Value = "消灯";
        lamp.m_Count = 5;
        lamp.m_Never = () => { };
        // Without keepPlace the anchored position becomes zero, while the size stays 200 by 80.
        var second = Node.Copy(first, parent, keepPlace: false);
        var copy = second.Get<LampCtrl>()!;
        // Changes an array within a list item, then the list: the first lamp keeps two steps and
        // (3, 4) only if copying goes down through list, item and array.
        copy.m_Steps[0].m_Way[1] = Vector2.Zero;
        copy.m_Steps.RemoveAt(1);

        Assert.Equal(("Lamp(Clone)(Clone)", "消灯", 0, null), (second.Name, copy.m_SeenAtWaking, copy.m_Count, copy.m_Never));
        Assert.Same(second.Find("Close/Label"), copy.m_Steps[0].m_Target);
        Assert.Equal((2, new Vector2(3, 4)), (lamp.m_Steps.Count, lamp.m_Steps[0].m_Way[1]));
        Assert.Equal((Vector2.Zero, new Vector2(200, 80)), (second.AnchoredPosition, second.Size));
        Assert.False(second.Find("MarkB")!.Active);
    }

    [Fact]
    public void A_scene_file_is_a_scene()
    {
        // Ctrl stands before the Face it refers to, so the reference must also hold forwards. The
        // file lies under "home" and still includes a part from under "test".
        Write("home/SQ_Lamp", """
            <scene>
              <object name="Ctrl"><LampCtrl m_Label="#Face/Label"/></object>
              <include name="Face" file="parts/button"/>
            </scene>
            """);
        Scenes.Load("SQ_Lamp");
        Step();

        Assert.Equal("SQ_Lamp", Scenes.Active.Name);
        Assert.Equal("?", Node.FindAnywhere("Ctrl")!.Get<LampCtrl>()!.m_SeenAtWaking);
    }

    [Theory]
    [InlineData("<LampCtrl m_Label='#Label'/>", null)]
    [InlineData("<LampControl m_Label='#Label'/>", "LampControl")]
    [InlineData("<LampCtrl m_Label='#Label' m_Count='3'/>", "m_Count")]
    [InlineData("<LampCtrl m_Label='#Label'><m_Steps><item m_Wiat='3'/></m_Steps></LampCtrl>", "m_Wiat")]
    [InlineData("<LampCtrl m_Label='#Lebel'/>", "#Lebel")]
    [InlineData("<LampCtrl m_Label='#Twice'/>", "2 objects")]
    [InlineData("<LampCtrl m_Label='#Empty'/>", "carries no Text")]
    [InlineData("<LampCtrl/>", "m_Label is left empty")]
    [InlineData("<LampCtrl m_Label='#Label' m_Color='#12345'/>", "#12345")]
    [InlineData("<LampCtrl m_Label='#Label' m_Row='parts/raw'/>", "parts/raw")]
    [InlineData("<Image sprite='ui/missing'/>", "ui/missing")]
    [InlineData("<Image fillAmount='0,5'/>", "0,5")]
    [InlineData("<Image kind='Slized'/>", "Slized")]
    [InlineData("<Canvas sortingLayer='FrontUi'/>", "FrontUi")]
    [InlineData("<include file='parts/buton'/>", "parts/buton")]
    [InlineData("<object postion='1,1'/>", "postion")]
    [InlineData("<object at='1;1'/>", "1;1")]
    [InlineData("<object>", "object")]
    public void The_check_names_file_and_line_of_what_is_wrong(string element, string? fault)
    {
        var file = Write("test/checked", $"""
            <object name="Top">
              <object name="Label"><Text/></object><object name="Empty"/><object name="Twice"/><object name="Twice"/>

              {element}
            </object>
            """);
        var faults = Templates.Check(file, new FolderAssets(folder));

        // The element under test is on the file's fourth line. The fifth is allowed for the
        // unclosed object: the last end tag closes that one, and Top is found open only at the
        // end. Other faults may stand beside the expected one.
        if (fault is null)
            Assert.Empty(faults);
        else
            Assert.Contains(faults, found => found.File == file && found.Line is 4 or 5 && found.Text.Contains(fault, StringComparison.Ordinal));
    }

    /// <summary>
    /// Makes the folders that the name contains and returns the full path, which the check must
    /// give back as File.
    /// </summary>
    string Write(string name, string markup)
    {
        var file = Path.Combine(folder, FolderAssets.ScreensName, name + ".xml");
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, markup);
        Resources.Folder = folder;
        return file;
    }
}
