namespace Quillmoor.Scripts.Core.Extensions;

public static class TextExtensions
{
    /// <summary>As wide as the text wants to be.</summary>
    public static void UpdateMeshAndRect(this Label text) => ((RectTransform)text.Transform).SetSize(width: text.PreferredWidth);

    /// <summary>Remembers the present text, to come back to it.</summary>
    public static void SaveDefault(this Label text, Dictionary<Label, string> dic) => dic[text] = text.Text;

    public static string GetDefault(this Label text, Dictionary<Label, string> dic) => dic.GetValueOrDefault(text) ?? text.Text;
}
