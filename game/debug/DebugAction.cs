using System.Globalization;
using System.Reflection;

namespace Tomoshibi;

/// <summary>Binds a button, a switch, a slider or a field to an operation of the debug component around it, by its name.</summary>
public sealed class DebugAction : Component
{
    [Wired] string m_Method = "";
    /// <summary>What the operation gets, where it wants something.</summary>
    [Wired(Optional = true)] string m_Value = "";

    protected override void Awake()
    {
        if (Get<ButtonCtrl>() is { } button)
            button.SetOnPointerClickCallback(Run);
        if (Get<Toggle>() is { } toggle)
            toggle.ValueChanged += _ => Run();
        if (Get<Slider>() is { } slider)
            slider.ValueChanged += _ => Run();
        if (Get<InputField>() is { } field)
            field.EndEdit += _ => Run();
    }

    public void Run()
    {
        for (var node = Node; node != null; node = node.Parent)
            foreach (var component in node.Components)
                if (component is not DebugAction && component.GetType().GetMethod(m_Method, BindingFlags.Instance | BindingFlags.Public) is { } method)
                {
                    Run(component, method, Node, m_Value);
                    return;
                }
        throw new InvalidOperationException($"Nothing around {Node.Path} can {m_Method}.");
    }

    /// <summary>An operation that wants to see its button gets the picture or the text of it.</summary>
    internal static void Run(Component component, MethodInfo method, Node button, string value) =>
        method.Invoke(component, [.. method.GetParameters().Select(object? (parameter) => parameter.ParameterType switch
        {
            var type when type == typeof(Image) => button.GetInChildren<Image>(),
            var type when type == typeof(Text) => button.GetInChildren<Text>(),
            var type when type.IsPrimitive || type == typeof(string) => Convert.ChangeType(value, type, CultureInfo.InvariantCulture),
            var type => type.IsValueType ? Activator.CreateInstance(type) : null,
        })]);
}