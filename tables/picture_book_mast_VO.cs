namespace Tomoshibi.Tables;

/// <summary>An entry of the picture book.</summary>
public sealed class picture_book_mast_VO
{
    public int resources_id;
    public string filename = "";
    public int main_category_type;
    public int sub_category_type;
}
