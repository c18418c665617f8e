@echo off
setlocal
cd /d "%~dp0"
where /q dotnet || (echo The .NET SDK 10 is missing: https://dotnet.microsoft.com/download & exit /b 1)
dotnet build Tomoshibi.slnx -c Release -p:Checks=true -v quiet -nologo -nodeReuse:false || exit /b 1
rem All walks together would draw a hundred pictures that nobody looks at.
if "%~1"=="" set TOMOSHIBI_PICTURES=few
dotnet test tests -c Release --no-build --nologo %*
