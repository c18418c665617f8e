/*
 * Measures how long it takes to copy and destroy one list row. Load writes the row as a screen
 * file into a temporary folder, lets Templates find it there and keeps it as the template for each
 * copy.
 */
using System.Text;
using BenchmarkDotNet.Attributes;

namespace Tomoshibi.Bench;

/// <summary>A row of a list: 20 objects, copied, woken and destroyed again. At least 5,000 a second are asked for: 200 µs each.</summary>
[MemoryDiagnoser]
public class TemplatesBench
{
    const int Copies = 100;

    Node m_Template = null!;
    Node m_Parent = null!;

    [GlobalSetup]
    public void Load()
    {
        var folder = Directory.CreateTempSubdirectory("bench-").FullName;
        var screens = Directory.CreateDirectory(Path.Combine(folder, FolderAssets.ScreensName, "bench"));
        // The outer object, nine texts and ten pictures make the 20 objects.
        var row = new StringBuilder("<object><Button target='#Picture1'/>");
        for (var i = 1; i <= 9; i++)
            row.Append($"<object name='Text{i}' at='{i},2' size='100,20'><Text value='text {i}' size='20' color='gold'/></object>");
        for (var i = 1; i <= 10; i++)
            row.Append($"<object name='Picture{i}' at='{i},2' size='100,20'><Image fillAmount='0.5'/></object>");
        File.WriteAllText(Path.Combine(screens.FullName, "row.xml"), row.Append("</object>").ToString());
        // Templates.Find comes after this, since the row exists only in this folder.
        Resources.Folder = folder;
        m_Template = Templates.Find("row")!;
        m_Parent = new Node("Parent");
    }

    [Benchmark(OperationsPerInvoke = Copies)]
    public void Copy()
    {
        for (var i = 0; i < Copies; i++)
            EngineObject.Destroy(Node.Copy(m_Template, m_Parent));
        // One undrawn frame follows all 100 copies, so its cost is spread over them in the time
        // per operation.
        Frame.Run(1f / 30f, draw: false);
    }
}
