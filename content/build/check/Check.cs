using System.Xml;
using System.Xml.Linq;
using Tomoshibi.Engine;

namespace Tomoshibi.Content;

/// <summary>
/// Compares the screens with the compiled classes and the packed assets, and the tables with each other and with what the code asks for by name.
/// </summary>
public static class Check
{
    /// <summary>Names every fault as an error or a warning; true when there is none.</summary>
    public static bool Run(Sources sources, string packed, string rank)
    {
        // Screens name the game's classes as text, so it would not be loaded in time by itself.
        System.Reflection.Assembly.Load("Tomoshibi.Game");
        var screens = new ScreenFolder(Path.Combine(sources.Folder, "screens"));
        var assets = new FolderAssets(packed, screens);
        var faults = new List<TemplateFault>(screens.Doubles);
        foreach (var file in screens.Files)
            faults.AddRange(Templates.Check(file, assets));
        // What lies beside a template in its bundle is not known here.
        foreach (var file in sources.Files("bundles", "*.xml"))
            faults.AddRange(Templates.Check(file, assets)
                .Where(static fault => !fault.Text.Contains("Assets/ExternalResources/", StringComparison.OrdinalIgnoreCase)));
        faults.AddRange(CheckMotions(sources, "machines", nameof(Animator), "machine", StateMachine.Define));
        faults.AddRange(CheckMotions(sources, "effects", nameof(ParticleSystem), "effect", ParticleEffect.Define));
        faults.AddRange(CheckTables(sources).Select(finding => new TemplateFault(finding.File, finding.Line, finding.Message)));
        foreach (var fault in faults.Distinct())
            Console.Error.WriteLine($"{fault.File}({fault.Line}): {rank} : {fault.Text}");
        return faults.Count == 0;
    }

    /// <summary>State machines or effects that can't be read, and names in screens that none of them has.</summary>
    static IEnumerable<TemplateFault> CheckMotions(Sources sources, string folder, string component, string attribute, Action<string, string> read)
    {
        var known = new HashSet<string>();
        foreach (var file in sources.Files(folder, "*.xml"))
        {
            var name = sources.NameOf(file, folder);
            known.Add(name);
            TemplateFault? fault = null;
            try
            {
                read(name, File.ReadAllText(file));
            }
            catch (Exception exception) when (exception is FormatException or XmlException)
            {
                fault = new(file, (exception as XmlException)?.LineNumber ?? 1, exception.Message);
            }
            if (fault is not null)
                yield return fault;
        }
        foreach (var file in sources.Files("screens", "*.xml"))
            foreach (var element in ReadMarkup(file).Descendants(component))
                if (element.Attribute(attribute) is { } named && !known.Contains(named.Value))
                    yield return new(file, ((IXmlLineInfo)element).LineNumber, $"no file content/{folder}/{named.Value}.xml");
    }

    /// <summary>Texts that screens name by key.</summary>
    static void CheckTexts(Sources sources, Dictionary<string, TableSource> tables, List<Finding> findings)
    {
        var known = new HashSet<string>();
        if (tables.TryGetValue("text_mast", out var texts))
            known.UnionWith(texts.Of<text_mast_VO>().Select(static row => row.id));
        if (tables.TryGetValue("internal_text_mast", out var builtIn))
            known.UnionWith(builtIn.Of<internal_text_mast_VO>().Select(static row => row.id));
        foreach (var file in sources.Files("screens", "*.xml"))
            foreach (var text in ReadMarkup(file).Descendants(nameof(Text)))
                if (text.Attribute("key") is { } key && !known.Contains(key.Value))
                    findings.Add(new(file, ((IXmlLineInfo)text).LineNumber, $"no table has the text {key.Value}"));
    }

    /// <summary>
    /// The stages of quests, and whom and which place they name: an unknown shade never comes, and without a place the fight ends at the title.
    /// </summary>
    static void CheckStages(Sources sources, Dictionary<string, TableSource> tables, List<Finding> findings)
    {
        var shades = tables.TryGetValue("enemy_mast", out var table) ? table.Of<enemy_mast_VO>().Select(static row => row.enemy_id).ToHashSet() : [];
        var places = sources.Files("bundles/battle_field", "*.xml").Select(Path.GetFileNameWithoutExtension).ToHashSet();
        var stages = sources.Files("bundles/battle_map", "*.xml");
        var known = stages.Select(Path.GetFileNameWithoutExtension).ToHashSet();
        if (tables.TryGetValue("battle_quest_rarity_mast", out var quests))
            foreach (var (i, quest) in quests.Of<battle_quest_rarity_mast_VO>().Index())
                findings.AddRange(WantedAssets.StagesOf(quest).Select(static stage => Path.GetFileNameWithoutExtension(stage))
                    .Where(stage => !known.Contains(stage)).Select(stage => quests.At(i, $"no stage {stage} in content/bundles/battle_map")));
        foreach (var file in stages)
            foreach (var attribute in ReadMarkup(file).Descendants().Attributes())
            {
                var fault = attribute.Name.LocalName switch
                {
                    nameof(BattleMapEnemyParam.m_EnemyId) when !shades.Contains(attribute.Value) => $"enemy_mast has no \"{attribute.Value}\"",
                    nameof(BattleStageParam.m_FieldId) when "Field" + attribute.Value.PadLeft(5, '0') is var place && !places.Contains(place) =>
                        $"no place content/bundles/battle_field/{place}",
                    _ => null,
                };
                if (fault is not null)
                    findings.Add(new(file, ((IXmlLineInfo)attribute).LineNumber, fault));
            }
    }

    /// <summary>Broken markup is named by the check of the screens.</summary>
    static XDocument ReadMarkup(string file)
    {
        try
        {
            return XDocument.Load(file, LoadOptions.SetLineInfo);
        }
        catch (XmlException)
        {
            return new();
        }
    }

    static List<Finding> CheckTables(Sources sources)
    {
        var findings = new List<Finding>();
        var folder = Path.Combine(sources.Folder, "tables");
        if (!Directory.Exists(folder))
            return findings;
        var tables = TableReader.ReadAll(folder, findings);
        CheckTexts(sources, tables, findings);
        CheckStages(sources, tables, findings);
        TableCheck.Run(tables, findings);
        ActionCheck.Run(tables, findings);
        CodeCheck.Run(tables, Path.Combine(sources.Root, "game"), findings);
        StoryCheck.Run(sources, tables, findings);
        ReachCheck.Run(tables,
            Directory.EnumerateFiles(Path.Combine(sources.Root, "backend"), "*.cs", SearchOption.AllDirectories).Select(File.ReadAllText), findings);
        // A table that nobody has written yet is a stand-in, which the packing counts; nothing can be in it.
        var unwritten = RowType.ByTable.Keys.Where(name => !tables.ContainsKey(name)).ToArray();
        findings.RemoveAll(finding => unwritten.Any(name => finding.Message.Contains($"{name} has no \"", StringComparison.Ordinal)));
        return findings;
    }
}
