/*
 * Checks that JSON converters read a value in several forms, or else leave the field at its
 * default and let the rest of the row load. Each case puts one value into a Row, then compares the
 * field, the member after it and the number of logged errors. A final test writes a row and reads
 * it back. All of it runs under a culture with a decimal comma, which the converters must not
 * depend on.
 */
namespace Assets.Quillmoor.Scripts;

using System.Globalization;
using Engine.Tests;
using Newtonsoft.Json;

public sealed class TolerantConverterTests : IDisposable
{
    private readonly TestGame _test = new();
    /// <summary>
    /// Kept so that Dispose can restore it, as the thread may go on to run other tests.
    /// </summary>
    private readonly CultureInfo _culture = CultureInfo.CurrentCulture;

    public TolerantConverterTests() =>
        CultureInfo.CurrentCulture = new CultureInfo("de-DE") { NumberFormat = { NumberDecimalSeparator = "," } };

    public void Dispose()
    {
        CultureInfo.CurrentCulture = _culture;
        _test.Dispose();
    }

    private enum Money
    {
        None,
        Soft = 10,
    }

    private sealed class Row
    {
        /// <summary>
        /// The defaults of -1 tell a field that was left alone from one that was read as 0.
        /// </summary>
        [JsonConverter(typeof(TryInt))]
        public int Int = -1;

        [JsonConverter(typeof(TryFloat))]
        public float Float = -1;

        [JsonConverter(typeof(TryEnum<Money>))]
        public Money Money = Money.None;

        [JsonConverter(typeof(TryIntArray))]
        public int[] Array = [-1];

        [JsonConverter(typeof(TryIntArray))]
        public List<int> List = [-1];

        [JsonConverter(typeof(TryDate))]
        public DateTime Date = DateTime.UnixEpoch;

        /// <summary>
        /// Follows the tested field in the JSON, so it is read properly only if the converter
        /// consumed its value completely, nested arrays and objects included.
        /// </summary>
        public string Last = "";
    }

    /// <summary>
    /// The optional last number is how many errors must be logged; empty text and null are passed
    /// over silently. 4294967297 is 2^32 + 1 and would wrap to 1 if merely cut to 32 bits. A bare
    /// 12.5 loses its fraction but the text '12.5' is refused, and dates put the day first.
    /// </summary>
    [Theory]
    [InlineData("Int", "12", 12)]
    [InlineData("Int", "'12'", 12)]
    [InlineData("Int", "12.5", 12)]
    [InlineData("Int", "4294967297", -1, 1)]
    [InlineData("Int", "true", 1)]
    [InlineData("Int", "''", -1)]
    [InlineData("Int", "null", -1)]
    [InlineData("Int", "[1, {'a': 2}]", -1)]
    [InlineData("Int", "'12.5'", -1, 1)]
    [InlineData("Float", "'1.5'", 1.5f)]
    [InlineData("Float", "'abc'", -1f, 1)]
    [InlineData("Money", "'Soft'", Money.Soft)]
    [InlineData("Money", "'10'", Money.Soft)]
    [InlineData("Money", "'soft'", Money.None)]
    [InlineData("Money", "10", Money.None)]
    [InlineData("Money", "{'a': 1}", Money.None)]
    [InlineData("Array", "'1, 2,,x, 3'", new[] { 1, 2, 3 })]
    [InlineData("Array", "''", new int[0])]
    [InlineData("Array", "7", new[] { 7 })]
    [InlineData("Array", "1.5", new[] { -1 })]
    [InlineData("List", "'4'", new[] { 4 })]
    [InlineData("Date", "'05/03/24-13:07'", "2024-03-05 13:07:00")]
    [InlineData("Date", "'05/03/2024'", "2024-03-05 00:00:00")]
    [InlineData("Date", "'31/02/2024'", "1970-01-01 00:00:00", 1)]
    public void A_value_in_any_form_is_read_or_left_alone(string field, string json, object expected, int errors = 0)
    {
        var row = JsonConvert.DeserializeObject<Row>($"{{'{field}': {json}, 'Last': 'read'}}")!;
        var value = typeof(Row).GetField(field)!.GetValue(row)!;
        // Attribute arguments cannot be a DateTime, so dates are compared as text.
        Assert.Equal(expected, value is DateTime date ? date.ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture) : value);
        Assert.Equal("read", row.Last);
        Assert.Equal(errors, _test.Errors.Count(e => e.StartsWith($"Cannot convert [{field} = ")));
    }

    [Fact]
    public void What_is_written_can_be_read_again()
    {
        var row = new Row
        {
            Float = 1.5f,
            Money = Money.Soft,
            List = [1, 2],
            Date = new(2026, 12, 24, 18, 30, 5),
        };
        // The date has seconds, which the read formats tested above lack, so the written form has
        // to carry them.
        var again = JsonConvert.DeserializeObject<Row>(JsonConvert.SerializeObject(row))!;
        Assert.Equivalent(row, again, strict: true);
    }
}
